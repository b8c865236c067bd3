/*
 * Keeps the sectors of one map: which are open, which one is being built, and what the next
 * expansion costs. Sync replaces the stored data and derives from it the open areas, the list of
 * sectors, the logic grid and the timer, in that order. An expansion is first written to the map's
 * `extend_request`, and its sector counts as complete once the time has passed. UpdateExpandRegion
 * then moves the sector to `opened_sectors` and extends the floor and walls. The list of sectors
 * is derived from the map data, so it is marked dirty when that data changes.
 */
#include "game/shop/layout/ShopBuilderManager.h"

#include <algorithm>
#include <cfloat>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/SchedulerConstants.h"
#include "core/scenes/ISceneController.h"
#include "game/data/shop/IMapLibrary.h"
#include "game/economy/prices/Paying.h"
#include "game/guild/IGuildHelpManager.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/IShopStateManager.h"
#include "game/shop/grid/IMapGeometricService.h"
#include "game/shop/items/IMapItemManager.h"
#include "libs/logging/CustomLog.h"

namespace shop {
namespace {

// Returns null if there is no such row.
template <class T>
const T* Row(const std::vector<T>& rows, int64_t row) {
  // The row is signed so that callers can pass a computed one. With no open sectors,
  // `shopAreaItemsCount() - 1` is -1, which gives null.
  return row >= 0 && size_t(row) < rows.size() ? &rows[size_t(row)] : nullptr;
}

std::vector<AreaWrapper> AreasOf(const std::vector<std::vector<int32_t>>& areas, int32_t size_x,
                                 AreaType type) {
  std::vector<AreaWrapper> wrappers;
  for (const std::vector<int32_t>& tiles : areas) wrappers.emplace_back(tiles, size_x, type);
  return wrappers;
}

void LogRefusal(const std::string& message) { CustomLog::LogError(message); }

}  // namespace

ShopBuilderManager::ShopBuilderManager(IRKCommandServer& server, IMapGeometricService& geometry,
                                       IMapItemManager& items, ISchedulerService& scheduler,
                                       ISceneController& scenes, IShopStateManager& state)
    : _server(server),
      _geometry(geometry),
      _mapItemManager(items),
      _scheduler(scheduler),
      _sceneController(scenes) {
  // Both events serve the camera's bounds: they are set again after a visit, but not before the
  // shop's scene is active.
  state.onReturnFromNeighbor.Add(this, &ShopBuilderManager::OnReturnFromNeighbor);
  scenes.onSceneChanged.Add(this, &ShopBuilderManager::OnSceneChanged);
}

std::string ShopBuilderManager::TimerName(int32_t sector) {
  return SchedulerConstants::GetRunTimerName(Format("region{0}", sector));
}

// Empty if the last sync lacked this map or the library has no template for it. Check this before
// using map(), which expects the map to be there.
std::optional<MapWrapper> ShopBuilderManager::currentMapData() {
  Map* map = _mapData.maps.Find(GetMapName());
  const MapTemplate* template_ = map ? _mapLibrary->GetEntryByName(GetMapName()) : nullptr;
  return template_ ? std::optional(MapWrapper{map, template_}) : std::nullopt;
}

Map& ShopBuilderManager::map() { return _mapData.maps.At(GetMapName()); }

const ExtendRequest* ShopBuilderManager::request() {
  const Map* map = _mapData.maps.Find(GetMapName());
  // A request whose `expire_time` is 0 counts as none. One whose time has passed still counts,
  // until its sector is opened.
  return map && map->extend_request && map->extend_request->expire_time != 0 ? &*map->extend_request
                                                                             : nullptr;
}

// ---- the sync

void ShopBuilderManager::SyncOutpost(MapData data) {
  // Must come before Sync, which overwrites `_mapData`. The surfaces held so far are kept, and
  // those in `data` are dropped.
  data.surfaces = _mapData.surfaces;
  Sync(std::move(data));
}

void ShopBuilderManager::Sync(MapData data) {
  _mapData = std::move(data);
  // The list of sectors is built from `_shopAreas`, so the areas come first. Without map data they
  // end up empty, and the grid and timer are left alone, but listeners are still told.
  FillShopAreas();
  _extensionGrid.SetDirty();
  if (currentMapData()) {
    RecalculateLogicGrid();
    CheckExtensionRegionTimer();
  }
  onChangeMapData.Raise();
}

void ShopBuilderManager::FillShopAreas() {
  _shopAreas.clear();
  std::optional<MapWrapper> data = currentMapData();
  if (!data) return;
  const MapTemplate& ground = *data->mapTemplate;
  // At least 1, because the sector numbers are divided by it below.
  int32_t columns = std::max(1, ground.shop_extension_grid.count_x);
  for (const std::string& sector : data->map->opened_sectors) {
    int32_t index = ParseNumber<int32_t>(sector).value_or(-1);
    // Skips names that aren't numbers, and duplicates. A duplicate would raise the number of open
    // sectors, which selects the prices and limits.
    if (index < 0 || std::ranges::find(_shopAreas, index, &AreaWrapper::index) != _shopAreas.end()) continue;
    // `positionIndex` holds the row in x and the column in y. With 4 columns, sector 6 gets {1,
    // 2}: row 1, column 2.
    if (const std::vector<int32_t>* tiles = Row(ground.shop_extension_area, index))
      _shopAreas.emplace_back(*tiles, ground.size_x, AreaType::Shop, index).positionIndex = {
          float(index / columns), float(index % columns)};
    else
      CustomLog::LogError(Format("The map {0} has no sector {1}", ground.name, index));
  }
}

void ShopBuilderManager::RecalculateLogicGrid() {
  const MapTemplate& ground = mapTemplate();
  _geometry.InitMapGrid(ground.size_x, ground.size_y, _shopAreas,
                        AreasOf(ground.shop_area, ground.size_x, AreaType::Internal),
                        AreasOf(ground.outside_area, ground.size_x, AreaType::External));
  // Must come before GenerateWallsAndCorners: listeners of onClear add wall sections, which the walls need.
  _mapItemManager.Clear();
  ChangeDynamicBounds();
  _geometry.GenerateWallsAndCorners();
}

// ---- the sectors

std::vector<ExtensionRegionPtr> ShopBuilderManager::FillExtensionGrid() {
  std::vector<ExtensionRegionPtr> regions;
  if (!currentMapData()) return regions;
  const MapTemplate& ground = mapTemplate();
  const std::vector<int32_t>& limits = ground.shop_extension_settings.shop_map_item_limit;
  // The first row is for one open sector, so 3 open sectors use row 2.
  const int32_t* limit = Row(limits, shopAreaItemsCount() - 1);
  if (!limit && !limits.empty())
    CustomLog::LogError(
        Format("The data doesn't say how much furniture is allowed in {0} sectors", shopAreaItemsCount()));
  // Without a matching row the limit is 1. This is logged only if the table has rows at all.
  _currentMapItemLimit = limit ? *limit : 1;

  // Makes one region for each sector of the template, in the same order. So a region's place in
  // the list equals its index, and RegionOf and ChangeExtendedGridData rely on that.
  for (const std::vector<int32_t>& tiles : ground.shop_extension_area) {
    auto region = std::make_shared<ExtensionRegionData>(tiles, ground.size_x, AreaType::ExtensionRegion,
                                                        int32_t(regions.size()));
    region->current_limit = _currentMapItemLimit;
    for (const AreaWrapper& area : _shopAreas) region->exists.push_back(area.index);
    // When all sectors are open there is nothing left to buy, so the terms stay unset.
    if (_shopAreas.size() < ground.shop_extension_area.size()) SetTerms(*region);
    regions.push_back(std::move(region));
  }
  ChangeExtendedGridData(regions);
  return regions;
}

// Sets the price, duration and requirement of an expansion into this sector. They depend on the number of
// open sectors. If another sector is being built, it counts as open. Only `next_limit` ignores that sector.
void ShopBuilderManager::SetTerms(ExtensionRegionData& region) {
  const MapExtensionSettings& terms = mapTemplate().shop_extension_settings;
  // With 3 open sectors and no work under way, the row is 3. If another sector is being built, it
  // is 4. For the sector being built, it is the level saved when the work began, so its terms stay
  // the same.
  int64_t row = shopAreaItemsCount();
  if (const ExtendRequest* underWay = request())
    row = underWay->sector == region.index ? underWay->level : row + 1;
  // A missing price row isn't logged, unlike the gaps below. The region just keeps its default
  // terms.
  if (!Row(terms.prices, row)) return;
  // FillExtensionGrid reads the current limit from the row before this one. So with 3 open
  // sectors, row 3 is the limit for 4.
  const int32_t* limit = Row(terms.shop_map_item_limit, shopAreaItemsCount());
  // Everything is checked before the first assignment, so that a region never gets only part of
  // its terms. Requirements begin with row 2, which is why `reqs` is read at `row - 2`: row 3 uses
  // `reqs[1]`.
  if (!Row(terms.instant_prices, row) || !limit || !Row(terms.upgrade_time, row) ||
      (row >= 2 && !Row(terms.reqs, row - 2)))
    return CustomLog::LogError(
        Format("The data about the price, time or requirements of expansion {0} is incomplete", row));

  region.price = *Row(terms.prices, row);
  region.instant_price = *Row(terms.instant_prices, row);
  region.next_limit = *limit;
  region.time = *Row(terms.upgrade_time, row);
  if (row >= 2) region.requirement = *Row(terms.reqs, row - 2);
}

void ShopBuilderManager::ChangeExtendedGridData(const std::vector<ExtensionRegionPtr>& regions) {
  // The code below only switches these flags on, so old values must go first. `currentRegion` and
  // `expire_time` aren't reset here; they are renewed when the list is rebuilt.
  for (const ExtensionRegionPtr& region : regions) region->canExpand = region->expandTimeComplete = false;

  const MapExtenstionGridSettings& grid = mapTemplate().shop_extension_grid;
  for (const AreaWrapper& area : _shopAreas) {
    // The index is within the list, because FillShopAreas accepts only sectors that the template
    // has, and the list has a region for each of those.
    regions.at(size_t(area.index))->currentRegion = true;
    // Swaps the two, since `positionIndex` has the row in x. Sector 6 of a grid with 4 columns
    // becomes column 2, row 1.
    Vector2Int place = Vector2Int::Truncated({area.positionIndex.y, area.positionIndex.x});
    for (Vector2Int step : {Vector2Int{-1, 0}, {1, 0}, {0, -1}, {0, 1}}) {
      auto [column, row] = place + step;
      const ExtensionRegionPtr* neighbour = Row(regions, row * grid.count_x + column);
      // The row number alone isn't enough. With 4 columns, the step left from sector 4 gives 1 * 4
      // - 1 = 3, which exists but lies at the far end of the row above. Open neighbours pass this
      // check too, so `canExpand` doesn't mean that a sector is closed.
      if (!neighbour || column < 0 || column >= grid.count_x || row < 0 || row >= grid.count_y) continue;
      (*neighbour)->canExpand = true;
      (*neighbour)->isFirstExpand = _shopAreas.size() == 1 && !request();
    }
  }

  // ExpandMapHard and ExpandMapSkip set the request's end to the current time, so their sector
  // comes out as complete here at once.
  const ExtendRequest* underWay = request();
  const ExtensionRegionPtr* region = underWay ? Row(regions, underWay->sector) : nullptr;
  // A request for a sector that is already open has no effect.
  if (!region || (*region)->currentRegion) return;
  (*region)->canExpand = true;
  (*region)->expire_time = underWay->expire_time;
  (*region)->expandTimeComplete = underWay->expire_time <= _serverTime->GetTime();
}

void ShopBuilderManager::ReInitExtensionRegions() {
  // Sets each region's `expire_time`, by which the timer check then finds the sector being built.
  ChangeExtendedGridData(_extensionGrid.GetItems());
  CheckExtensionRegionTimer();
}

ExtensionRegionPtr ShopBuilderManager::RegionOf(int32_t sector) {
  const ExtensionRegionPtr* region = Row(_extensionGrid.GetItems(), sector);
  return region ? *region : nullptr;
}

ExtensionRegionPtr ShopBuilderManager::currentExtensionInProgress() {
  // Also finds a sector whose time has passed but which isn't open yet. RunningRegion leaves that
  // one out.
  for (const ExtensionRegionPtr& region : _extensionGrid.GetItems())
    if (region->expire_time != 0) return region;
  return nullptr;
}

bool ShopBuilderManager::isCurrentExtensionInComplete() {
  return std::ranges::any_of(_extensionGrid.GetItems(), &ExtensionRegionData::expandTimeComplete);
}

// ---- expansion

void ShopBuilderManager::ExpandMapSoft(ExtensionRegionPtr area) {
  // If the payment is refused, nothing is sent or changed. An empty price skips the payment.
  if (!area->price.empty() && !_priceService->TryPay(area->price, &LogRefusal)) return;
  _server.SendTransactionToServer(
      RKMapExtendedSectorRequestCommand{.map_id = mapTemplate().name, .sector = area->index},
      {.ifRefused = IfRefused::connectAnew});
  // Changes the local data without waiting for the server's answer. `level` is the number of open
  // sectors before this one, and SetTerms uses it as the row for this sector's price and time.
  map().extend_request = {.sector = area->index,
                          .level = shopAreaItemsCount(),
                          .expire_time = _serverTime->GetTime() + GetCurrentExpandDuration()};
  // The terms of the other sectors change as well, because the new work now counts as an open
  // sector.
  _extensionGrid.SetDirty();
  ReInitExtensionRegions();
  onUpdExtendedRegions.Raise();
}

bool ShopBuilderManager::ExpandMapHard(ExtensionRegionPtr area) {
  // `area` may come from an older list, so the current region is looked up. A sector that is open
  // or complete is turned down before any payment, so it can't be paid for twice.
  if (ExtensionRegionPtr now = RegionOf(area->index); !now || now->currentRegion || now->expandTimeComplete)
    return false;
  if (!area->instant_price.empty() && !_priceService->TryPay(area->instant_price, &LogRefusal)) return false;
  _server.SendTransactionToServer(
      RKMapExtendedInstantCommand{.map_id = mapTemplate().name, .sector = area->index},
      {.ifRefused = IfRefused::connectAnew});
  // `extend_request` can hold only one sector. If it holds another one, open the bought sector at once.
  if (request() && request()->sector != area->index) {
    UpdateExpandRegion(area);
    return true;
  }
  // An end time of now makes the sector complete, but not open. UpdateExpandRegion opens it.
  map().extend_request = {.sector = area->index, .expire_time = _serverTime->GetTime()};
  ReInitExtensionRegions();
  onUpdExtendedRegions.Raise();
  return true;
}

bool ShopBuilderManager::ExpandMapSkip(ExtensionRegionPtr area, const PriceContainer& price) {
  if (!economy::PayOrShowError(price)) return false;
  RKMapExtendedSkipCommand command{.map_id = mapTemplate().name, .sector = area->index};
  command.AddPrice(price);
  _server.SendTransactionToServer(std::move(command), {.ifRefused = IfRefused::connectAnew});
  // The request is touched only if it belongs to this sector. Otherwise the work on another sector
  // would end too.
  if (request() && request()->sector == area->index)
    map().extend_request = {.sector = area->index, .expire_time = _serverTime->GetTime()};
  ReInitExtensionRegions();
  onUpdExtendedRegion.Raise(area);
  return true;
}

void ShopBuilderManager::ExpandMapComplete(ExtensionRegionPtr area, bool hardExpand) {
  // A hard expansion sends nothing here, since ExpandMapHard has already sent its own command.
  if (!hardExpand)
    _server.SendTransactionToServer(RKMapExtendedSectorCompleteCommand{.map_id = mapTemplate().name},
                                    {.ifRefused = IfRefused::connectAnew});
  // Ends only the timer. The sector is added to the open ones in UpdateExpandRegion.
  _scheduler.ForceKillTimer(TimerName(area->index));
}

void ShopBuilderManager::UpdateExpandRegion(ExtensionRegionPtr area) {
  ExtensionRegionPtr known = RegionOf(area->index);
  if (!known || known->currentRegion) return;  // a sync may have opened the sector already
  map().opened_sectors.push_back(std::to_string(area->index));
  FillShopAreas();

  // The check above made sure that the sector exists and wasn't open, so FillShopAreas has added
  // it last.
  AreaWrapper opened = _shopAreas.back();
  _geometry.AddShopInternalArea(opened);
  _geometry.UpdateFloorInternal();
  _geometry.AddWallsOnGrid(opened);
  _geometry.AddCornerOnGrid(opened);
  _geometry.DestructionWalls();
  _geometry.DestructionCorners();

  // ExpandMapHard may open a sector while another one is being built. That other request must
  // stay.
  if (map().extend_request && map().extend_request->sector == area->index) {
    map().extend_request.reset();
    if (LazyInjection<guild::IGuildHelpManager> help; help) help->TryDeleteHelpRequest(GetMapName());
  }
  // Comes before the event, so that listeners get a region that is already marked as open.
  _extensionGrid.SetDirty();
  onAddShopRegion.Raise(RegionOf(area->index));
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(MapExtendCompleteTrigger());
  ReInitExtensionRegions();
  ChangeDynamicBounds();
  onUpdExtendedRegions.Raise();
}

// ---- the timer of an expansion

ExtensionRegionPtr ShopBuilderManager::RunningRegion() {
  return request() && request()->expire_time > _serverTime->GetTime() ? currentExtensionInProgress()
                                                                      : nullptr;
}

double ShopBuilderManager::GetCurrentExpandDuration() {
  // The row is the number of open sectors: with 3 open, it is row 3. The duration is 0 if that row
  // is missing or all sectors are open.
  const int32_t* seconds = Row(mapTemplate().shop_extension_settings.upgrade_time, shopAreaItemsCount());
  return seconds && _shopAreas.size() < mapTemplate().shop_extension_area.size() ? *seconds : 0;
}

void ShopBuilderManager::CheckExtensionRegionTimer() {
  ExtensionRegionPtr region = RunningRegion();
  // This runs after each sync and each change of the regions, so a timer that already exists is
  // left as it is.
  if (!region || _scheduler.HasTimer(TimerName(region->index))) return;
  auto runOut = [this, region](const std::string&) {
    region->expandTimeComplete = true;
    // The list of sectors may have been rebuilt, with a new object for this sector.
    if (ExtensionRegionPtr now = RegionOf(region->index); now && now->expire_time != 0)
      now->expandTimeComplete = true;
  };
  // The start is worked back from the end: work that ends at 5000 and takes 600 is registered with
  // a start of 4400.
  _scheduler.Register(TimerName(region->index), region->expire_time, region->expire_time - region->time,
                      {this, runOut});
}

void ShopBuilderManager::UpdateExpandTime(const RKUpdateExpandUpgradeTimeCommand& command) {
  // A message about a sector other than the running one is ignored.
  if (ExtensionRegionPtr region = RunningRegion(); region && region->index == command.sector_id)
    ApplyExpireTime(*region, command.expire_time);
}

void ShopBuilderManager::UpdateExpandTime(const RKUpdateExpandRequestTimeCommand& command) {
  if (_mapData.maps.empty()) return CustomLog::LogError("Cant find map for update expand time");
  // No sector is compared here: the new time goes to the one that is running.
  if (ExtensionRegionPtr region = RunningRegion()) ApplyExpireTime(*region, command.expire_time);
}

// Call only with the region from RunningRegion, which guarantees that `extend_request` is set.
// Without a timer, neither time is changed.
void ShopBuilderManager::ApplyExpireTime(ExtensionRegionData& region, double expire_time) {
  std::shared_ptr<Timer> timer = _scheduler.GetTimer(TimerName(region.index));
  if (!timer) return;
  CustomLog::LogDebug(Format("New expand delta {0}", expire_time - region.expire_time));
  // Sets both times, because the list of sectors is rebuilt from `extend_request`.
  region.expire_time = map().extend_request->expire_time = expire_time;
  // Moves the start and keeps the duration: with a duration of 600 and a new end of 4700, the
  // start becomes 4100.
  timer->UpdateStartTime(expire_time - timer->startDuration());
}

// ---- the camera

void ShopBuilderManager::ChangeDynamicBounds() {
  _boundsAreDirty = false;
  _extensionGrid.SetDirty();
  // The intervals start inverted, so that the first sector replaces both ends: one from 10 to 20
  // gives exactly 10 to 20.
  CameraInterval x{FLT_MAX, -FLT_MAX}, y = x;
  for (const ExtensionRegionPtr& region : _extensionGrid.GetItems()) {
    // Sectors being built or waiting to be opened widen the bounds just as open ones do.
    if (!region->currentRegion && !region->expandTimeComplete && region->expire_time == 0) continue;
    x = {std::min(x.from, region->visual.start.x), std::max(x.to, region->visual.end.x)};
    y = {std::min(y.from, region->visual.start.y), std::max(y.to, region->visual.end.y)};
  }
  if (Ref<scene::CameraManager> camera = scene::CameraManager::instance())
    camera->SetDynamicBoundSettings(x, y);
}

void ShopBuilderManager::OnReturnFromNeighbor() {
  _boundsAreDirty = true;
  // Sets the bounds at once if the shop's scene is already active. Otherwise the flag stays set
  // until a later scene change.
  OnSceneChanged(SceneType::shopScene);
}

void ShopBuilderManager::OnSceneChanged(SceneType) {
  // Asks the controller for the active scene, so the event's argument doesn't matter.
  if (_boundsAreDirty && _sceneController.ActiveScene() == SceneType::shopScene) ChangeDynamicBounds();
}

}  // namespace shop
