/*
 * Translates a requirement's operator from text and compares a given value with the goal. The
 * caller must supply the value that belongs to `type` and `item`, as the comparison looks at
 * neither.
 */
#include "game/data/Requirement.h"

#include "libs/base/Text.h"

namespace data {

RequirementActions Requirement::actionType() const {
  using enum RequirementActions;
  if (action == ">=") return GreaterOrEqual;
  if (action.empty() || action == "==") return Equal;
  if (action == ">") return Greater;
  if (action == "<=") return LessOrEqual;
  if (action == "<") return Less;
  return action == "!=" ? NotEqual : None;
}

// The value is the left side: with ">=" and goal 3, 3 passes and 2 fails.
bool Requirement::Compare(int64_t value) const {
  switch (actionType()) {
    using enum RequirementActions;
    case GreaterOrEqual:
      return value >= goal;
    case Greater:
      return value > goal;
    case LessOrEqual:
      return value <= goal;
    case Less:
      return value < goal;
    case Equal:
      return value == goal;
    case NotEqual:
      return value != goal;
    // An operator that can't be read, such as "=>", makes the condition fail for every value.
    default:
      return false;
  }
}

std::string Requirement::ToString() const {
  return Format("type: {0}, goal {1}, action {2}, item {3}", type, goal, action, item);
}

}  // namespace data
