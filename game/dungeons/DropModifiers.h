#pragma once

#include <memory>

#include "game/dungeons/DropModifier.h"
#include "libs/base/OrderedMap.h"

namespace dungeons {

// The factors for the amounts of all reagents that are found in one dungeon. If a reagent has no modifier,
// its amount isn't changed.
class DropModifiers final {
 public:
  // `modifiers` are the data's fixed-point numbers.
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
