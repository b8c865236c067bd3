#pragma once

#include <memory>

#include "game/dungeons/DropModifier.h"
#include "libs/base/OrderedMap.h"

namespace dungeons {

// The modifiers for the amounts of reagents that heroes find in one dungeon. The amount of a reagent without
// a modifier isn't changed.
class DropModifiers final {
 public:
  // `modifiers` are factors by reagent, multiplied by LogicCalculator::Delimeter().
  DropModifiers(const OrderedMap<std::string, int32_t>& modifiers, std::string dungeonName);

  const OrderedMap<std::string, std::shared_ptr<DropModifier>>& all() const { return _modifiers; }
  void AddModification(const std::string& item, double delta);
  double ModifyDrop(std::string_view item, int32_t baseDropValue) const;

 private:
  void Create(const std::string& item, double value);

  const std::string _dungeonName;
  OrderedMap<std::string, std::shared_ptr<DropModifier>> _modifiers;
};

}  // namespace dungeons
