/*
 * Connects the shop's trade in furniture with the saved state of the current outpost. When
 * furniture is added, moved or removed, the matching handler first updates the records in
 * OutpostState, then searches for a way from the entrance to the counter and reports whether the
 * counter is blocked. Dispose writes the active furniture back once more at the end of the visit.
 */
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

OutpostShopItemsManager::OutpostShopItemsManager(IOutpostMapItemManager& items,
                                                 IOutpostBuildingManager& layout,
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

// Valid only while the player is in an outpost, since the pointer isn't checked. Every method that
// uses it shares this condition.
OutpostState& OutpostShopItemsManager::outpost() const { return *_outposts.currentOutpostState(); }

bool OutpostShopItemsManager::CheckItem(const MapItemTemplate& template_) const {
  // A template without map types fits everywhere. Otherwise its list must contain "outpost".
  return template_.map_types.empty() || std::ranges::count(template_.map_types, OutpostMapType) > 0;
}

void OutpostShopItemsManager::ChangePrestige(int32_t delta) {
  _outposts.ChangePrestige(outpost().name, delta);
}

// ---- the furniture in OutpostState

// Changes the existing record, because OutpostState::counter may point to it.
void OutpostShopItemsManager::Keep(const MapItem& record) {
  // For a new id, operator[] inserts a null pointer, which the next line replaces with an empty
  // record before the copy.
  shop::MapItemPtr& kept = outpost().mapData.map_items[record.id];
  if (!kept) kept = std::make_shared<MapItem>();
  *kept = record;
}

void OutpostShopItemsManager::OnNewMapItem(const MapItem& record) {
  Keep(record);
  OnChangeShopItems();
}

void OutpostShopItemsManager::OnMoveShopItem(const MapItem& record) {
  // Changes the placement alone, so the stored level and other fields survive a move. An unknown
  // id changes no record, but the way is checked all the same.
  if (shop::MapItemPtr* kept = outpost().mapData.map_items.Find(record.id))
    (*kept)->placement = record.placement;
  OnChangeShopItems();
}

void OutpostShopItemsManager::OnRemoveShopItem(const std::string& id) {
  outpost().mapData.map_items.Remove(id);
  OnChangeShopItems();
}

// Writes the levels and the unfinished upgrades of the furniture into OutpostState, for the next visit.
void OutpostShopItemsManager::Dispose() {
  // Must run while this outpost is still the current one and its furniture still exists, because
  // Keep writes through outpost().
  for (const shop::MapItemOnGridPtr& item : _items.GetActiveShopItems()) {
    MapItem record = item->wrapper->mapItem();
    // The wrapper knows the current level, so its value replaces the one copied with the record.
    record.level = item->wrapper->currentLvl();
    Keep(record);
  }
}

// ---- the way to the counter

void OutpostShopItemsManager::OnChangeShopItems() {
  // Negated, because the manager stores "blocked", not "reachable".
  _outposts.SetCounterBlockedIfChanged(outpost().name, !CanReachCounter());
}

bool OutpostShopItemsManager::CanReachCounter() const {
  shop::MapItemOnGridPtr counter = _items.GetCounter(), entrance = _items.GetShopEntrance();
  // Without a counter or an entrance there is no way to check, and the counter is reported as
  // blocked.
  if (!counter || !entrance) return false;
  bool isFound = false;
  const auto places = _activeAreas.GetAllActiveAreaPoints(*counter, 1);
  // Tries the cells beside the counter from last to first and stops at the first one that can be
  // reached.
  for (const customers::ShopItemActivePoint& place : places | std::views::reverse) {
    // `isFound` is a local captured by reference and read right after the call, so the callback
    // has to run before GetPath returns. Failure needs no callback: the flag just stays false.
    _pathfinder.GetPath(
        Vector2Int::Truncated(entrance->position), place.point,
        [&](const pathfinder::PathPtr&) { isFound = true; }, {}, true, false);
    if (isFound) break;
  }
  return isFound;
}

}  // namespace outposts
