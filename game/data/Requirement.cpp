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

std::string Requirement::ToString() const {
  return Format("type: {0}, goal {1}, action {2}, item {3}", type, goal, action, item);
}

}  // namespace data
