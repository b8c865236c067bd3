/*
 * Turns the shop's map into walkable grids and answers requests for routes and for places beside
 * furniture. Map events rebuild the grids, but only between the end of a sync and the next
 * reconnect. A search works on its own copy of a grid, because it may run on the worker thread of
 * _actions while the main thread rebuilds the originals. Its outcome comes back through a callback
 * that may read the service's live state again. Delivered results and completed paths both set
 * _needRecalculateCollisions.
 */
#include "game/pathfinder/PathfinderService.h"

#include <algorithm>

#include "game/customers/IShopItemsInfoProvider.h"
#include "game/pathfinder/JumpPointSearch.h"
#include "game/pathfinder/PathfinderHelpers.h"
#include "game/pathfinder/PathfinderSettings.h"
#include "game/shop/grid/IMapGeometricService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "libs/base/Random.h"
#include "libs/logging/CustomLog.h"

namespace pathfinder {
namespace {

using customers::ShopItemActivePoint;
using shop::MapItemType;

bool Has(std::span<const Vector2Int> cells, Vector2Int cell) {
  return std::ranges::find(cells, cell) != cells.end();
}

// Returns a grid on which a cell is walkable if people can get there from the entrance without diagonal
// steps. `queue` contains the cells of the entrance, which are walkable too.
WalkableGrid ReachableFrom(std::vector<Vector2Int> queue, const WalkableGrid& floor) {
  WalkableGrid reached(floor.width(), floor.height(), false);
  for (Vector2Int cell : queue) reached.SetWalkableAt(cell, true);
  // The queue grows while this loop runs, so it goes by index: push_back may move the elements. A
  // cell is marked before it is queued, so no step adds it twice.
  for (size_t i = 0; i < queue.size(); ++i)
    for (Vector2Int step : {Vector2Int{-1, 0}, {1, 0}, {0, -1}, {0, 1}})
      if (Vector2Int next = queue[i] + step; floor.IsWalkableAt(next) && !reached.IsWalkableAt(next)) {
        reached.SetWalkableAt(next, true);
        queue.push_back(next);
      }
  return reached;
}

}  // namespace

PathfinderService::PathfinderService(shop::IMapGeometricService& geometry, shop::IShopBuilderManager& layout,
                                     shop::IMapItemManager& items,
                                     customers::IShopItemsInfoProvider& activeAreas)
    : _mapGeometricService(geometry),
      _mapItemManager(items),
      _shopItemsInfoProvider(activeAreas),
      _customerTeleportService(*this, geometry) {
  // The first event also sets _isSyncCompleted. The other two reach RecalculateGrids directly and
  // do nothing until that flag is set.
  layout.onChangeMapData.Add(this, &PathfinderService::OnResyncFinished);
  layout.onAddShopRegion.Add(this, &PathfinderService::OnAddShopRegion);
  geometry.onChangeGrid.Add(this, &PathfinderService::RecalculateGrids);
}

void PathfinderService::OnResyncFinished() {
  _isSyncCompleted = true;
  RecalculateGrids();
}

void PathfinderService::OnReConnect() {
  _isSyncCompleted = false;
  _agents.clear();
  _markedCells.clear();
  // Requests that still wait in the queue get neither success nor fail after this. The grids keep
  // their old contents until the next sync.
  _actions.Clear();
}

// ---- the ground

void PathfinderService::RecalculateGrids() {
  if (!_isSyncCompleted) return;
  // Without an entrance, the entrance cells of the last build stay in use.
  if (shop::MapItemOnGridPtr entrance = _mapItemManager.GetShopEntrance()) {
    _entrancePoints.clear();
    for (Vector2 cell : entrance->cells) _entrancePoints.push_back(Vector2Int::Truncated(cell));
  }

  int32_t width = _mapGeometricService.BusyGridCells().width();
  int32_t height = _mapGeometricService.BusyGridCells().height();
  // The old search grid is kept for the comparison at the end. The three new grids start fully
  // walkable, and the loop below only takes cells away.
  WalkableGrid before = std::exchange(_searchGrid, WalkableGrid(width, height, true));
  _noInteriorGrid = _floorGrid = _searchGrid;
  _z_map = Grid<float>(width, height);
  ForEachCell({0, 0}, {width - 1, height - 1}, [&](Vector2Int at) {
    const shop::GridCell* cell = _mapGeometricService.CellAt(at);
    if (!cell) return;
    if (!cell->isShopInternal) _floorGrid.SetWalkableAt(at, false);
    // One blocking item is enough. A table blocks _searchGrid and _floorGrid, a Wall, Section or
    // Corner blocks _noInteriorGrid as well, and a carpet blocks none of them.
    for (const shop::MapItemOnGridPtr& item : cell->busyItems) {
      if (PathfinderHelpers::IsWalkableAt(item.get())) continue;
      _searchGrid.SetWalkableAt(at, false);
      _floorGrid.SetWalkableAt(at, false);
      if (item->type == MapItemType::Wall || item->type == MapItemType::Section ||
          item->type == MapItemType::Corner)
        _noInteriorGrid.SetWalkableAt(at, false);
    }
    // Any item counts here, even one that people can walk over, so a carpet's cell gets its height
    // too.
    if (!cell->busyItems.empty()) _z_map[at] = _mapGeometricService.GetHeight(at);
  });

  // The order matters: entrance cells are opened even where an item has blocked them, while the
  // fence and a subclass's walls come later and can close them again.
  for (WalkableGrid* grid : {&_noInteriorGrid, &_searchGrid}) {
    for (Vector2Int cell : _entrancePoints) grid->SetWalkableAt(cell, true);
    PathfinderHelpers::AddFence(*grid);
    ImitateWalls(*grid);
  }
  // The entrance needn't be open in _floorGrid, because ReachableFrom marks its starting cells by
  // itself.
  _internalGrid = ReachableFrom(_entrancePoints, _floorGrid);

  // An agent looks for a detour if the new grid blocks his path, and the old grid didn't.
  auto isFree = [](const Path& path, const WalkableGrid& grid) {
    return std::ranges::all_of(path.allGridPoint, [&](Vector2Int cell) { return grid.IsWalkableAt(cell); });
  };
  // GetAgents returns its own vector, so FindDetour can't disturb this loop. On the first build
  // `before` has no cells, so no path was free on it and no detour starts.
  for (const Ref<IPathAgent>& agent : GetAgents())
    if (PathPtr path = agent->path(); !path->isStop() && isFree(*path, before) && !isFree(*path, _searchGrid))
      FindDetour(agent);
}

Vector3 PathfinderService::gridStartPosition() const { return _mapGeometricService.GridStartPosition(); }

bool PathfinderService::InNavMeshControlZone(const Vector3& worldPosition) const {
  return worldPosition.z < PathfinderSettings::Settings().startGridPathfinding;
}

Vector2Int PathfinderService::GetRoundGridPosition(const Vector3& position) const {
  Vector2Int cell = PathfinderHelpers::GetGridPosition(position, gridStartPosition());
  // With a width of 40, x = -3 becomes 0 and x = 45 becomes 39. Because max is applied last, an
  // empty grid gives 0 and not -1.
  return {std::max(0, std::min(cell.x, Size().x - 1)), std::max(0, std::min(cell.y, Size().y - 1))};
}

Vector2Int PathfinderService::GetCentralPoint(const shop::MapItemOnGrid& item) const {
  return _mapGeometricService.GetCentralPoint(item);
}

void PathfinderService::LogMap(Vector2Int start, Vector2Int destination) const {
  std::string text;
  // The highest y is printed first, so that y grows upwards in the log.
  for (int32_t y = Size().y - 1; y >= 0; --y, text += '\n')
    for (Vector2Int cell{0, y}; cell.x < Size().x; ++cell.x)
      text += cell == start                    ? "x"
              : cell == destination            ? "+"
              : _searchGrid.IsWalkableAt(cell) ? "<color=green>0</color>"
                                               : "0";
  CustomLog::LogError(text);
}

// ---- routes

void PathfinderService::GetPath(Vector2Int startPoint, Vector2Int destinationPoint, OnPath success,
                                OnFail fail, bool ignoreAgents, bool useTask) {
  StartPathTask(_searchGrid, startPoint, destinationPoint, std::move(success), std::move(fail), ignoreAgents,
                useTask);
}

void PathfinderService::GetPathIgnoreInterior(Vector2Int startPoint, Vector2Int destinationPoint,
                                              OnPath success, OnFail fail) {
  // Furniture doesn't block this search, but other agents still do, and both callbacks come
  // through the queue.
  StartPathTask(_noInteriorGrid, startPoint, destinationPoint, std::move(success), std::move(fail), false,
                true);
}

void PathfinderService::StartPathTask(const WalkableGrid& grid, Vector2Int start, Vector2Int destination,
                                      OnPath success, OnFail fail, bool ignoreAgents, bool useTask) {
  bool isOutside = !grid.Contains(start) || !grid.Contains(destination);
  if (isOutside)
    CustomLog::LogError(Format("Invalid points - start: {0} dest: {1} size: {2} {3}", start, destination,
                               Size().x, Size().y));
  // Fails without a search if the destination is blocked, claimed or occupied; with ignoreAgents
  // only the bounds count. With useTask the failure is posted, so that `fail` never runs before
  // the caller's request has returned.
  if (isOutside || (!ignoreAgents && (!grid.IsWalkableAt(destination) || _markedCells.contains(destination) ||
                                      Has(CellsOfStandingAgents(), destination))))
    return useTask ? _actions.Post(fail) : fail();

  WalkableGrid copy = grid;
  if (!ignoreAgents)
    for (const auto& [cell, agent] : _markedCells)
      if (!agent || !(agent->path()->isStop() || agent->path()->isNavmeshMoving))
        copy.SetWalkableAt(cell, false);

  // The search fills this vector and `deliver` reads it later. Both hold the pointer, so it
  // outlives this call.
  auto turns = std::make_shared<std::vector<Vector2Int>>();
  auto search = [=, copy = std::move(copy)] { *turns = FindRouteCorners(copy, start, destination); };
  auto deliver = [=, this] {
    // No corners means that there is no route.
    if (turns->empty()) return fail();
    success(MakePath(*turns, ignoreAgents));
    _needRecalculateCollisions = true;
  };
  if (useTask) return _actions.Add(std::move(search), std::move(deliver));
  search();
  deliver();
}

PathPtr PathfinderService::MakePath(const std::vector<Vector2Int>& turns, bool ignoreAgents) {
  auto path = std::make_shared<Path>();
  // `turns` must not be empty; the caller has already handled that case.
  path->destinationPoint = turns.back();
  path->ignoreOtherAgents = ignoreAgents;
  // Later paths get higher numbers, so the numbers tell which of two paths is older.
  path->PathPriority = _pathAge++;
  for (size_t i = 0; i < turns.size(); ++i) {
    path->pathPoints.push_back(PathfinderHelpers::GetWorldPosition(turns[i], gridStartPosition()));
    if (i == 0) continue;
    // The cell in which the path turns belongs to two lines, but is added only once.
    std::vector<Vector2Int> line = PathfinderHelpers::GetLineBetweenTwoPoints(turns[i - 1], turns[i]);
    // For the turns (0,0), (3,0), (3,2) the first line gives 4 cells and the second adds 2 of its
    // 3. A route with a single point leaves allGridPoint empty.
    path->allGridPoint.insert(path->allGridPoint.end(), line.begin() + (i > 1), line.end());
  }
  path->completeMovement().Add(this, &PathfinderService::OnPathCompleted);
  return path;
}

// ---- cells beside furniture

void PathfinderService::GetNearestInternalPoint(shop::MapItemOnGridPtr item, OnPoint success, OnFail fail,
                                                bool ignoreAgents) {
  // Collected here on the main thread, because `fill` may run on the worker and must not read the
  // agents or _markedCells.
  std::vector<Vector2Int> standing, claimed;
  if (!ignoreAgents) {
    standing = CellsOfStandingAgents();
    for (const auto& [cell, agent] : _markedCells) claimed.push_back(cell);
  }

  // Agents who stand still block the way. It can cross cells claimed by walking agents, but not end there.
  auto reachable = std::make_shared<WalkableGrid>();
  auto fill = [=, floor = _floorGrid, entrance = _entrancePoints]() mutable {
    for (Vector2Int cell : standing) floor.SetWalkableAt(cell, false);
    *reachable = ReachableFrom(entrance, floor);
    // Needed although the floor is already closed there: ReachableFrom marks entrance cells as
    // reached even if somebody stands on them.
    for (Vector2Int cell : standing) reachable->SetWalkableAt(cell, false);
    for (Vector2Int cell : claimed) reachable->SetWalkableAt(cell, false);
  };
  _actions.Add(std::move(fill), [=, this] {
    // Checked on delivery, because the item can be put away while the search waits. This case
    // fails without an entry in the log.
    if (item && item->wrapper && item->wrapper->isHidden()) return fail();  // the item is in storage now
    ShopItemActivePoint point;
    try {
      if (!item || _entrancePoints.empty())
        throw InvalidOperationError("The item is gone, or the shop has no entrance");
      point = ChoosePoint(*item, *reachable, ignoreAgents);
    } catch (const Error& error) {
      CustomLog::LogException(error);
      return fail();
    }
    // Called outside the try block, so that an error raised by `success` doesn't lead to a call of
    // `fail` as well.
    success(point);
    _needRecalculateCollisions = true;
  });
}

ShopItemActivePoint PathfinderService::ChoosePoint(const shop::MapItemOnGrid& item,
                                                   const WalkableGrid& reachable, bool ignoreAgents) {
  const customers::IShopItemsInfoProvider& areas = _shopItemsInfoProvider;
  auto isOutOfReach = [&](const ShopItemActivePoint& place) { return !reachable.IsWalkableAt(place.point); };

  std::vector<ShopItemActivePoint> places;
  if (ignoreAgents) {
    places =
        areas.GetAllActiveAreaPoints(item, item.wrapper ? item.wrapper->template_().interaction_radius : 1);
    std::erase_if(places, isOutOfReach);
    // `reachable` takes no account of agents in this mode, so occupied places are dropped here. If
    // all places are occupied, they all stay, and the caller still gets one.
    std::vector<Vector2Int> standing = CellsOfStandingAgents();
    auto isTaken = [&](const ShopItemActivePoint& place) { return Has(standing, place.point); };
    if (!std::ranges::all_of(places, isTaken)) std::erase_if(places, isTaken);
  } else {
    // Widens the radius until a place can be reached: if radius 1 offers three places and all are
    // out of reach, radius 2 is tried.
    for (int32_t radius = 1; radius < reachable.width() && places.empty(); ++radius) {
      places = areas.GetActiveAreaPointsForSelectedRadius(item, radius);
      if (places.empty()) break;  // the item isn't in the shop
      std::erase_if(places, isOutOfReach);
    }
  }
  // As a last resort, takes a place next to the item without checking that people can get there.
  // Callers must expect that a route to it may fail.
  if (places.empty()) places = areas.GetActiveAreaPointsForSelectedRadius(item, 1);
  if (places.empty()) throw InvalidOperationError("There is no place beside " + item.id);

  if (areas.IgnoreItemDirection(&item)) return places[size_t(Chance().Range(0, int32_t(places.size())))];
  // The lowest DirectionOrder wins, and among equals the first in the list.
  return *std::ranges::min_element(
      places, {}, [&](const ShopItemActivePoint& place) { return areas.DirectionOrder(place.direction); });
}

}  // namespace pathfinder
