/*
 * Holds the storage limits in one table that follows the player's furniture. Questions about free
 * space compare this table with the current amounts from IResourceService. A reconnect empties the
 * table, and InitLimits and the next onInitMapItems fill it again.
 */
#pragma once

#include <memory>
#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/shop/MapPointers.h"
#include "libs/base/OrderedMap.h"

namespace data {
class IResourcesLibrary;
struct MapItemLevel;
struct MapItemTemplate;
}  // namespace data
namespace shop {
class IMapItemManager;
}

namespace player {

class IResourceService;

// Gets IResourceService as a LazyInjection, because the constructor of ResourceService needs this service.
class ResourceLimitService final : public IResourceLimitService, public BaseRKCommandSubscriber {
 public:
  ResourceLimitService(IResourcesLibrary& library, IRKCommandDispatcher& dispatcher,
                       LazyInjection<IResourceService> resources,
                       LazyInjection<shop::IMapItemManager> mapItems);

  bool isResourceLimited(ResourceType type) override;
  int64_t GetResourceLimit(ResourceType type) const override;
  bool IsResourceLimitReached(ResourceType type) const override;
  int64_t GetMaxValueToReachLimit(ResourceType type) const override;

  void InitLimits() override;
  // Overwrites the entry, even if it was Unlimited. When OnInitMapItems rebuilds the table, it
  // carries over only the value for `defence_supply`.
  void SetLimits(ResourceType type, int64_t limit) override { _limits.Set(type, limit); }

  // Emptying the table lets InitLimits fill it again. Until then every limit reads as 0 and counts
  // as reached.
  void OnReConnect() override { _limits.Clear(); }

 private:
  void FollowFurniture();
  void OnInitMapItems(const std::vector<shop::MapItemWrapperPtr>& items);
  void OnAddMapItem(const shop::MapItemWrapperPtr& item);
  void OnUpgradeMapItemComplete(const shop::MapItemWrapperPtr& item);
  void OnDeleteMapItem(const shop::MapItemWrapperPtr& item);
  // `sign` is +1 to add the capacity of the item's current level, and -1 to take it away.
  void ChangeCapacity(const shop::MapItemWrapper& item, int64_t sign);
  void ChangeLimits(const MapItemTemplate& kind, const MapItemLevel& level, int64_t sign);  // raises no event
  void ChangeLimit(ResourceType type, int64_t delta);

  IResourcesLibrary& _library;
  LazyInjection<IResourceService> _resources;
  LazyInjection<shop::IMapItemManager> _mapItems;
  OrderedMap<ResourceType, int64_t> _limits;
};

}  // namespace player
