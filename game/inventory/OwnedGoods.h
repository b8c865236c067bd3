/*
 * Offers one interface for counting the player's items, reagents and resources, whichever service
 * holds them.
 */
#pragma once

#include "core/commands/payloads/quests/IOwnedGoods.h"

namespace player {
class IResourceService;
}

namespace inventory {

class IInventoryManager;
class IReagentManager;

class OwnedGoods final : public IOwnedGoods {
 public:
  OwnedGoods(IInventoryManager& inventory, IReagentManager& reagents, player::IResourceService& resources)
      : _inventory(inventory), _reagents(reagents), _resources(resources) {}

  int64_t CountItems(std::string_view ident, Rarity minRarity) const override;
  int64_t CountReagent(std::string_view ident) const override;
  int64_t CountResource(ResourceType type) const override;

 private:
  // The three services are held by reference, not owned, so they must outlive this object. Nothing
  // is cached between calls.
  IInventoryManager& _inventory;
  IReagentManager& _reagents;
  player::IResourceService& _resources;
};

}  // namespace inventory
