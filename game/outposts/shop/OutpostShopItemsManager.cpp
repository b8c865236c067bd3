#include "game/outposts/shop/OutpostShopItemsManager.h"

#include <algorithm>
#include <ranges>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/time/ISchedulerService.h"
#include "game/customers/IShopItemsInfoProvider.h"
#include "game/outposts/IOutpostsManager.h"
#include "game/outposts/shop/FromMain.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemStorage.h"
#include "game/shop/layout/IShopBuilderManager.h"

namespace outposts {

using Self = OutpostShopItemsManager;

Self::OutpostShopItemsManager(IOutpostMapItemManager& items, IOutpostBuildingManager& layout,
                              IOutpostPathfinderService& pathfinder,
                              IOutpostShopItemsInfoProvider& activeAreas)
    : ShopItemsManager(FromMain<IRKCommandDispatcher>(), FromMain<IRKCommandServer>(), items,
                       FromMain<player::IRequirementService>(), FromMain<ISchedulerService>(),
                       FromMain<shop::MapItemStorage>()),
      _outposts(FromMain<IOutpostsManager>()),
      _items(items),
      _layout(layout),
      _pathfinder(pathfinder),
      _activeAreas(activeAreas) {}

OutpostState& Self::outpost() const { return *_outposts.currentOutpostState(); }

bool Self::CheckItem(const MapItemTemplate& template_) const {
  return template_.map_types.empty() || std::ranges::count(template_.map_types, OutpostMapType) > 0;
}

void Self::ChangePrestige(int32_t delta) { _outposts.ChangePrestige(outpost().name, delta); }

// ---- its records

// In place: the counter's record is known by its address.
void Self::Keep(const MapItem& record) {
  shop::MapItemPtr& kept = outpost().mapData.map_items[record.id];
  if (!kept) kept = std::make_shared<MapItem>();
  *kept = record;
}

void Self::OnNewMapItem(const MapItem& record) {
  Keep(record);
  OnChangeShopItems();
}

void Self::OnMoveShopItem(const MapItem& record) {
  if (shop::MapItemPtr* kept = outpost().mapData.map_items.Find(record.id))
    (*kept)->placement = record.placement;
  OnChangeShopItems();
}

void Self::OnRemoveShopItem(const std::string& id) {
  outpost().mapData.map_items.Remove(id);
  OnChangeShopItems();
}

// Only the registry knows the levels, and the upgrades that are under way.
void Self::Dispose() {
  for (const shop::MapItemOnGridPtr& item : _items.GetActiveShopItems()) {
    MapItem record = item->wrapper->mapItem();
    record.level = item->wrapper->currentLvl();
    Keep(record);
  }
}

// ---- the way to the counter

void Self::OnChangeShopItems() { _outposts.SetCounterBlockedIfChanged(outpost().name, !CanReachCounter()); }

bool Self::CanReachCounter() const {
  shop::MapItemOnGridPtr counter = _items.GetCounter(), entrance = _items.GetShopEntrance();
  if (!counter || !entrance) return false;
  bool isFound = false;
  const auto places = _activeAreas.GetAllActiveAreaPoints(*counter, 1);
  for (const customers::ShopItemActivePoint& place : places | std::views::reverse) {
    _pathfinder.GetPath(
        Vector2Int::Truncated(entrance->position), place.point,
        [&](const pathfinder::PathPtr&) { isFound = true; }, {}, true, false);
    if (isFound) break;
  }
  return isFound;
}

}  // namespace outposts
