/*
 * Keeps the storage, the occupied cells of the grid and the listeners in step when furniture is
 * loaded, placed, moved, stored or upgraded. Queries read `_storage` by tag and then filter by
 * placement or template. A method that raises an add, move, delete or upgrade event first updates
 * the piece and its cells, so listeners see the finished state. Placing from storage and moving
 * share Place, which restores the old placement if the grid refuses. An upgrade begins with
 * UpgradeMapItemChange and ends with UpgradeMapItemComplete, which needs room for the larger
 * piece.
 */
#include "game/shop/items/MapItemManager.h"

#include <ranges>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "game/economy/prices/IPriceService.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/shop/Badges.h"
#include "game/shop/grid/IMapGeometricService.h"
#include "game/shop/items/MapItemStorage.h"
#include "game/shop/items/MapItemsFilter.h"
#include "game/shop/walls/WallItemWrapper.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace shop {

MapItemsQuestTriggerSource::MapItemsQuestTriggerSource(IMapItemManager& manager,
                                                       IRKCommandDispatcher& dispatcher)
    : _dispatcher(dispatcher) {
  // The three events have the same type, so one loop can subscribe to them. Loading a map raises
  // onInitMapItems instead, so InitMapItems sends no goal trigger from here.
  for (IMapItemManager::ItemEvent* event :
       {&manager.onAddMapItem, &manager.onDeleteMapItem, &manager.onMoveMapItem})
    event->Add(this, &MapItemsQuestTriggerSource::OnPlacedItemsChanged);
  manager.onUpgradeMapItemComplete.Add(this, &MapItemsQuestTriggerSource::OnLevelChanged);
}

void MapItemsQuestTriggerSource::OnPlacedItemsChanged(const MapItemWrapperPtr&) {
  _dispatcher.DispatchCommand(PlacedMapItemsChangedTrigger());
}

void MapItemsQuestTriggerSource::OnLevelChanged(const MapItemWrapperPtr& wrapper) {
  _dispatcher.DispatchCommand(MapItemLevelChangedTrigger{.mapItem = wrapper});
}

MapItemManager::MapItemManager(IRKCommandDispatcher& dispatcher, MapItemStorage& storage,
                               LazyInjection<IMapGeometricService> geometry)
    : _dispatcher(dispatcher),
      _storage(storage),
      _mapGeometricService(std::move(geometry)),
      _globalTriggersSource(*this, dispatcher) {}

IMapGeometricService& MapItemManager::mapGeometricService() const { return *_mapGeometricService; }

// ---- queries

MapItemList MapItemManager::GetAllMapItems() const { return _storage.GetItems(); }

MapItemList MapItemManager::GetMapItemByTag(const std::string& tag) const {
  return _storage.GetItems(std::string_view(tag));
}

// Wall items have no `wrapper`, so they are left out even if the tag fits them.
MapItemList MapItemManager::GetActiveMapItemByTag(const std::string& tag) const {
  return _storage.GetItems(tag, [map = mapId()](const MapItemOnGrid& item) {
    return item.wrapper && item.wrapper->IsPlacedOn(map);
  });
}

MapItemList MapItemManager::GetActiveShopItems() const {
  return GetActiveMapItemByTag(NameOf(MapItemType::ShopItem));
}

// Unlike the overload without a tag, this doesn't compare the map: a piece placed on any map
// counts as active.
MapItemList MapItemManager::GetActiveShopItems(const std::string& tag) const {
  return _storage.GetItems(
      tag, [](const MapItemOnGrid& item) { return item.wrapper && !item.wrapper->isHidden(); });
}

MapItemList MapItemManager::GetMapItems(const MapItemsFilter& filter) const {
  // The tags narrow the search first. Secondary filters need a `wrapper`, so a wall item passes
  // only when there are none.
  return _storage.GetItems(filter.tags, [&](const MapItemOnGrid& item) {
    return !filter.HasSecondaryFilters() || (item.wrapper && filter.FitsSecondaryFilters(*item.wrapper));
  });
}

MapItemList MapItemManager::GetInteractableItems(CustomInteractionType type) const {
  return _storage.GetItems(NameOf(MapItemType::ShopItem), [&](const MapItemOnGrid& item) {
    return item.wrapper && item.wrapper->template_().custom_interaction == type;
  });
}

// The storage looks up ids as tags, and type names and template names are tags too. A template's
// name therefore finds the first piece of that kind, after a log entry if there are several.
MapItemOnGridPtr MapItemManager::GetMapItem(const std::string& id) const {
  if (_storage.GetItems(std::string_view(id)).size() > 1)
    CustomLog::Log("Incorrect data: more then one map items have id: " + id);
  return _storage.GetFirst(id);
}

MapItemOnGridPtr MapItemManager::GetFurniture(const std::string& id) const {
  MapItemOnGridPtr item = GetMapItem(id);
  return item && item->wrapper ? item : nullptr;
}

MapItemOnGridPtr MapItemManager::GetCounter() const {
  MapItemOnGridPtr counter = _storage.GetFirst(NameOf(ShopItemType::counter));
  if (!counter) CustomLog::LogError("Shop not exist counter");
  return counter;
}

MapItemOnGridPtr MapItemManager::GetShopEntrance() const {
  for (const MapItemOnGridPtr& item : GetMapItemByTag(NameOf(MapItemType::Entrance))) {
    // Entrances are wall items, so their placement comes from `wallItemWrapper`. The storage
    // covers several maps, hence the comparison with mapId().
    const std::optional<Placement>& placement = item->wallItemWrapper->mapItem->placement;
    if (placement && placement->map_id == mapId()) return item;
  }
  return nullptr;
}

// Picks the stored piece with the highest level; on a tie the first one found stays. With levels
// 2, 4 and 4 it returns the first 4. The piece is not taken out: HiddenUp puts it on the map.
MapItemOnGridPtr MapItemManager::TakeFirstHiddenMapItem(const std::string& typeId) const {
  MapItemOnGridPtr best;
  for (const MapItemOnGridPtr& item : _storage.GetItems(std::string_view(typeId)))
    if (item->wrapper && item->wrapper->isHidden() &&
        (!best || item->wrapper->currentLvl() > best->wrapper->currentLvl()))
      best = item;
  return best;
}

bool MapItemManager::AnyMapItem(const std::string& id) const { return _storage.GetFirst(id) != nullptr; }

int32_t MapItemManager::GetLimitsShopItems() const {
  int32_t taken = 0;
  // Only pieces placed on this map count, each with its own weight: weights of 1, 1 and 2 make 4.
  // The filter in GetActiveMapItemByTag guarantees that `wrapper` isn't null here.
  for (const MapItemOnGridPtr& item : GetActiveShopItems()) taken += item->wrapper->map_item_limit_amount();
  return taken;
}

// ---- changes

void MapItemManager::Clear() {
  // Runs before onClear, so that its listeners already find the storage without this map's
  // furniture.
  ClearMapItems();
  // The caller gets the listeners' first error: a shop without its furniture must not count as loaded.
  FirstError errors("a new map");
  onClear.RaiseKeeping(errors);
  errors.Throw();
}

void MapItemManager::ClearMapItems() {
  // The list is fetched before the loop because the loop removes items from the storage. Stored
  // pieces, wall items and furniture on other maps stay.
  MapItemList placed = GetActiveShopItems();
  for (const MapItemOnGridPtr& item : placed | std::views::reverse) {
    mapGeometricService().RemoveBusyByItemId(item->id);
    _storage.RemoveItem(item);
  }
}

void MapItemManager::InitMapItems(const std::vector<MapItemWrapperPtr>& wrappers) {
  ClearMapItems();
  std::vector<MapItemWrapperPtr> standing;
  for (const MapItemWrapperPtr& wrapper : wrappers) {
    // isHidden comes first because a stored piece has no placement and belongs to no map. Past
    // this test the placement exists, so the warning can read it.
    if (!wrapper->isHidden() && !wrapper->IsPlacedOn(mapId())) {
      CustomLog::LogWarning("Wrong mapId = " + wrapper->mapItem().placement->map_id);
      continue;
    }
    auto item = std::make_shared<MapItemOnGrid>(wrapper);
    _storage.AddItem(item);
    if (wrapper->isHidden()) continue;
    // A piece without room stays in `_storage` with its placement, but it holds no cells and isn't
    // passed to onInitMapItems.
    if (mapGeometricService().AddBusyCells(item))
      standing.push_back(wrapper);
    else
      CustomLog::LogWarning("There is no room for " + wrapper->id + " at its saved position");
  }
  onInitMapItems.Raise(standing);
}

bool MapItemManager::AddMapItem(const MapItemWrapperPtr& wrapper) {
  auto item = std::make_shared<MapItemOnGrid>(wrapper);
  // Tested before anything changes, so a refusal leaves the storage and the grid as they were.
  if (!mapGeometricService().CanAddBusyCells(*item)) return false;
  bool isKnown = _storage.AddItem(item);
  // The replaced item had the same id, so the cells held under that id are freed before the new
  // ones are taken. Replacing a piece raises no onAddMapItem, since the player has no additional
  // piece.
  if (isKnown) mapGeometricService().RemoveBusyByItemId(item->id);
  mapGeometricService().AddBusyCells(item);
  if (!isKnown) onAddMapItem.Raise(wrapper);
  return true;
}

// The wrapper should have no placement: this takes no cells and raises no onAddMapItem.
void MapItemManager::AddToStorage(const MapItemWrapperPtr& wrapper) {
  _dispatcher.DispatchCommand(NewBadgeFor(wrapper->template_()));
  _storage.AddItem(std::make_shared<MapItemOnGrid>(wrapper));
}

void MapItemManager::AddWallItem(const WallItemWrapperPtr& wallItem) {
  MapItemOnGridPtr item = wallItem->wallItemTemplate->type == WallItemType::Section
                              ? MapItemOnGrid::CreateWallSegment(wallItem)
                              : MapItemOnGrid::CreateWallItem(wallItem);
  _storage.AddItem(item);  // before AddBusyCells, whose listeners look for the entrance in `_storage`
  mapGeometricService().AddBusyCells(item);
}

MapItemWrapperPtr MapItemManager::Place(const std::string& id, int32_t anchor_id, int32_t rotation) {
  MapItemOnGridPtr item = GetFurniture(id);
  if (item) {
    // This must be a copy, because ChangePlacement overwrites the placement in the record. It is
    // empty for a piece from storage, which goes back there if the grid refuses.
    std::optional<Placement> before = item->wrapper->mapItem().placement;
    item->ChangePlacement(anchor_id, rotation, mapId());
    // AddBusyCells also frees the item's old cells.
    if (mapGeometricService().AddBusyCells(item)) return item->wrapper;
    if (before)
      item->ChangePlacement(before->anchor_id, before->rotation, before->map_id);
    else
      item->wrapper->HideMapItem();
  }
  CustomLog::LogError(Format("Can't put {0} on tile {1}", id, anchor_id));
  return nullptr;
}

void MapItemManager::HiddenUp(const std::string& id, int32_t anchor_id, int32_t rotation) {
  if (MapItemWrapperPtr wrapper = Place(id, anchor_id, rotation)) onAddMapItem.Raise(wrapper);
}

void MapItemManager::MoveMapItem(const std::string& id, int32_t anchor_id, int32_t rotation) {
  if (MapItemWrapperPtr wrapper = Place(id, anchor_id, rotation)) onMoveMapItem.Raise(wrapper);
}

void MapItemManager::HideMapItem(const std::string& id) {
  // The cells are freed by id, before the piece loses its placement. The piece itself stays in
  // `_storage`, where TakeFirstHiddenMapItem can find it again.
  mapGeometricService().RemoveBusyByItemId(id);
  if (MapItemOnGridPtr item = GetFurniture(id)) {
    item->wrapper->HideMapItem();
    onDeleteMapItem.Raise(item->wrapper);
  }
}

// ---- upgrades

bool MapItemManager::CanUpgradeBySoft(const MapItemWrapperPtr& wrapper) const {
  const MapItemLevel* next = wrapper ? wrapper->nextLvlTemplate() : nullptr;
  // An empty price list means that the upgrade can't be bought this way, not that it is free.
  return next && !next->upgrade_price.empty() && _requirementService->InstantCheckRequirements(next->reqs) &&
         _priceService->CanPay(next->upgrade_price.front());
}

bool MapItemManager::CanUpgradeByHard(const MapItemWrapperPtr& wrapper) const {
  const MapItemLevel* next = wrapper ? wrapper->nextLvlTemplate() : nullptr;
  return next && !next->instant_upgrade_price.empty() &&
         _priceService->CanPay(next->instant_upgrade_price.front());
}

bool MapItemManager::TryUpgradeMapItem(const std::string& id) const {
  MapItemOnGridPtr item = GetFurniture(id);
  const MapItemLevel* next = item && !item->wrapper->isHidden() ? item->wrapper->nextLvlTemplate() : nullptr;
  if (!next) return false;
  // The room is tested with a copy that has the next level's size, so the real item keeps its
  // size. For a 1x1 piece that grows to 2x1, the grid is asked about 2x1.
  MapItemOnGrid grown = *item;
  grown.size = {float(next->w), float(next->h)};
  return mapGeometricService().CanAddBusyCells(grown);
}

void MapItemManager::UpgradeMapItemChange(const std::string& id, double now, bool isComplete) {
  // With `isComplete` the duration becomes 0, so the upgrade counts as complete at once and only
  // waits to be accepted.
  if (MapItemOnGridPtr item = GetFurniture(id)) item->wrapper->UpgradeStart(now, isComplete);
}

bool MapItemManager::SetUpgradeStartTime(const std::string& id, double startTime) {
  MapItemOnGridPtr item = GetFurniture(id);
  if (!item) return false;
  // The upgrade may have ended before the server's message arrived.
  if (item->wrapper->upgInProgress()) item->wrapper->ChangeUpgradeStartTime(startTime);
  return true;
}

void MapItemManager::UpgradeMapItemComplete(const std::string& id) {
  // This check also covers the lines below: it fails for an unknown id, a stored piece or the
  // highest level, so `item` isn't null after it.
  if (!TryUpgradeMapItem(id)) return CustomLog::LogError("There is no room for the next level of " + id);
  MapItemOnGridPtr item = GetFurniture(id);
  item->ChangeLevel(true);
  // Must follow ChangeLevel, because the cells depend on the new size.
  mapGeometricService().AddBusyCells(item);
  // Ends the upgrade before the events, so that listeners don't find it still waiting to be
  // accepted.
  item->wrapper->CompleteLvlUpdate();
  onUpgradeMapItemComplete.Raise(item->wrapper);
  onUpgradeMapItemVisualStart.Raise(item->wrapper);
  OnUpgradeMapItemOverride(item->wrapper);
}

}  // namespace shop
