#pragma once

#include <memory>
#include <string>
#include <variant>

#include "game/data/items/ItemEnums.h"
#include "game/inventory/ItemStack.h"

namespace player {
class Resource;
}

namespace inventory {

// An entry in the inventory's list of reagents. The list also contains some of the player's resources.
struct ReagentItemViewModel {
  MEMBER_ENUM(Type, int32_t, reagent = 0, resource)
  MEMBER_ENUM(ReagentSourceType, int32_t, building = 0, dungeon, battle_pass)

  // `stack` is null if the player has no such reagent. An unknown ident raises a KeyNotFoundError.
  static ReagentItemViewModel InitByReagentStack(std::string ident, const ReagentStack* stack);
  static ReagentItemViewModel InitByResource(const player::Resource& resource);

  std::string ident;
  std::variant<std::shared_ptr<ReagentItem>, const player::Resource*> model;
  ReagentSourceType sourceType = ReagentSourceType::building;  // where the player gets the item
  std::string sourceIdent;
  int32_t reagentCount = 0;

  Type type() const { return Type(model.index()); }
  // For a resource, the current amount. For a reagent, the amount at the time when this entry was created.
  int32_t count() const;
};

// An entry in the list of consumables.
struct ConsumableItemViewModel {
  MEMBER_ENUM(Type, int32_t, resource = 0, misc)

  static ConsumableItemViewModel InitByConsumableStack(const MiscStack& stack);
  static ConsumableItemViewModel InitByResource(const player::Resource& resource);

  std::variant<const player::Resource*, const MiscItemTemplate*> model;
  int32_t count = 0;
  ConsumableType consumableType = ConsumableType::none;

  Type type() const { return Type(model.index()); }
};

}  // namespace inventory
