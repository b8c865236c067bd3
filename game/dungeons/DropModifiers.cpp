/*
 * Keeps one DropModifier per reagent, creates it from the given factors or at the first change,
 * and applies it to found amounts.
 */
#include "game/dungeons/DropModifiers.h"

#include "game/economy/values/LogicCalculator.h"

namespace dungeons {

DropModifiers::DropModifiers(const OrderedMap<std::string, int32_t>& modifiers, std::string dungeonName)
    : _dungeonName(std::move(dungeonName)) {
  for (const auto& [item, value] : modifiers) Create(item, value / economy::LogicCalculator::Delimeter());
}

void DropModifiers::Create(const std::string& item, double value) {
  _modifiers.Set(item, std::make_shared<DropModifier>(_dungeonName, item, value));
}

// A reagent without a modifier counts as factor 1, so a first delta of 0.2 creates 1.2, and a
// further 0.1 makes it 1.3.
void DropModifiers::AddModification(const std::string& item, double delta) {
  if (const auto* modifier = _modifiers.Find(item))
    (*modifier)->AddModification(delta);
  else
    Create(item, 1 + delta);
}

double DropModifiers::ModifyDrop(std::string_view item, int32_t baseDropValue) const {
  const auto* modifier = _modifiers.Find(item);
  return modifier ? (*modifier)->ModifyDrop(baseDropValue) : baseDropValue;
}

}  // namespace dungeons
