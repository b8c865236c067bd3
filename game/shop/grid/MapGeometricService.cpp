/*
 * Records which objects cover which cells of the shop's map, decides where an object may stand,
 * and searches for free places. InitMapGrid must run first, since it creates the cells that the
 * other methods work on. AddBusyCells gets the covered cells from GetPositionOnGrid, which checks
 * them with MayCover, and then records the item in the cells, in the item itself and in
 * _occupants, so that Free can find it again. Walls and corners take the same path before they are
 * handed to the visual service. The searches for free places only try positions and leave the grid
 * unchanged.
 */
#include "game/shop/grid/MapGeometricService.h"

#include <algorithm>

#include "game/goals/ScenarioStaticStore.h"
#include "game/shop/building/IMapVisualService.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/items/ShopItemData.h"
#include "game/shop/walls/WallItemWrapper.h"

namespace shop {
namespace {

constexpr Vector2Int Sides[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};

bool IsCounter(const MapItemOnGrid& item) {
  // Walls and wall items have no wrapper. They pass as decor here, so they are not counters.
  const ShopItemType type = item.wrapper ? item.wrapper->template_().type : ShopItemType::decor;
  return type == ShopItemType::counter || type == ShopItemType::outpost_counter;
}

}  // namespace

IMapVisualService& MapGeometricService::mapVisualService() const { return *_mapVisualService; }

// ---- the floor, walls and corners

void MapGeometricService::InitMapGrid(int32_t size_x, int32_t size_y, Areas shopAreas, Areas internalAreas,
                                      Areas externalAreas) {
  _size_x = size_x + 1;
  _size_y = size_y + 1;
  _busyGrid = Grid<std::optional<GridCell>>(size_x + 2, size_y + 2);
  // For a 10 by 8 map the grid is 12 by 10 and _size_x is 11. Column 11 gets no cells here, so a
  // cell exists there only if Mark creates it.
  ForEachCell({0, 0}, {size_x, size_y + 1}, [&](Vector2Int cell) { _busyGrid[cell].emplace(); });
  _occupants.clear();
  _shopAreas = std::move(shopAreas);
  _internalAreas = std::move(internalAreas);
  _externalAreas = std::move(externalAreas);

  mapVisualService().Init();
  for (const AreaWrapper& area : _externalAreas) Mark(area, &GridCell::isExternal);
  for (const AreaWrapper& area : _shopAreas) Mark(area, &GridCell::isShopInternal);
  // The floor is built from isShopInternal, so the areas must be marked before this call.
  UpdateFloorInternal();
}

void MapGeometricService::Mark(const AreaWrapper& area, bool GridCell::* flag) {
  ForEachCell(Vector2Int::Truncated(area.grid.start), Vector2Int::Truncated(area.grid.end),
              [&](Vector2Int at) {
                // An area may reach beyond the grid. The part outside is ignored.
                if (!_busyGrid.Contains(at)) return;
                std::optional<GridCell>& cell = _busyGrid[at];
                (cell ? *cell : cell.emplace()).*flag = true;
              });
}

void MapGeometricService::AddShopInternalArea(const AreaWrapper& area) {
  Mark(area, &GridCell::isShopInternal);
  // The index identifies an area, so adding one twice does not store it twice. The floor and walls
  // stay as they are until their own methods are called.
  if (std::ranges::find(_shopAreas, area.index, &AreaWrapper::index) == _shopAreas.end())
    _shopAreas.push_back(area);
}

void MapGeometricService::UpdateFloorInternal() {
  Grid<int32_t> inside(_size_x, _size_y);
  ForEachCell({1, 1}, {_size_x - 1, _size_y - 1}, [&](Vector2Int cell) { inside[cell] = IsInside(cell); });
  mapVisualService().AddAllFloor(inside);
}

void MapGeometricService::GenerateWallsAndCorners() {
  // All walls must stand before the first corner is added: MayBeCorner and OrientCorner look for
  // walls in the neighbouring cells, and these may belong to another area.
  for (const AreaWrapper& area : _shopAreas) AddWallsOnGrid(area);
  for (const AreaWrapper& area : _shopAreas) AddCornerOnGrid(area);
}

void MapGeometricService::AddWallsOnGrid(const AreaWrapper& area) {
  Vector2 start = area.grid.start, end = area.grid.end, inner = area.gridInternal.size;
  // Each wall starts beside one corner of the area and runs towards the next, so the corner cells
  // stay free for AddCornerOnGrid. With start (1, 1) and an inner width of 4, the wall with
  // rotation 0 covers (2, 1) to (5, 1).
  LayWall({start.x, end.y}, 1, inner.y);
  LayWall(start, 0, inner.x);
  LayWall(end, 2, inner.x);
  LayWall({end.x, start.y}, 3, inner.y);
}

void MapGeometricService::LayWall(Vector2 corner, int32_t rotation, float length) {
  Vector2 step = MapArithmetic::RotateVector({1, 0}, rotation), first = corner + step;
  std::string customSection;
  // Sections must already be on the grid for their name to reach the visual wall. If there are
  // several, the last one found wins.
  for (float i = 1; i < length; ++i)
    for (const MapItemOnGridPtr& item : ItemsAt(Vector2Int::Truncated(first + step * i)))
      if (item->type == MapItemType::Section) customSection = item->wallItemWrapper->name;
  MapItemOnGridPtr wall = MapItemOnGrid::CreateWall(first, rotation, ToInt32(length));
  // One cell that is no longer on the border makes AddBusyCells refuse the whole wall, so no wall
  // is drawn between two opened areas.
  if (AddBusyCells(wall)) mapVisualService().AddWall(*wall, customSection);
}

void MapGeometricService::AddCornerOnGrid(const AreaWrapper& area) {
  Vector2 start = area.grid.start, end = area.grid.end;
  for (const MapPosition& place :
       {MapPosition{start, 0}, {end, 2}, {{start.x, end.y}, 1}, {{end.x, start.y}, 3}}) {
    MapItemOnGridPtr corner = MapItemOnGrid::CreateWall(place.gridPosition, place.rotation, 1);
    corner->type = MapItemType::Corner;
    // A corner covers one cell, so a new rotation does not move it.
    OrientCorner(*corner);
    if (AddBusyCells(corner)) mapVisualService().AddWallCorner(*corner);
  }
}

void MapGeometricService::OrientCorner(MapItemOnGrid& corner) const {
  Vector2Int cell = Vector2Int::Truncated(corner.anchor_position);
  corner.associatedItems.clear();
  for (Vector2Int side : Sides)
    if (IsTile(cell + side))
      for (const MapItemOnGridPtr& item : ItemsAt(cell + side))
        if (item->type == MapItemType::Wall) corner.associatedItems.push_back(item);

  using enum DirectionType;
  // Each flag stands for one diagonal neighbour that is inside the shop.
  auto inside = [&](Vector2Int step, DirectionType flag) { return IsInside(cell + step) ? flag : None; };
  DirectionType inner =
      None | inside({1, 1}, Up) | inside({-1, -1}, Down) | inside({1, -1}, Right) | inside({-1, 1}, Left);
  corner.cornerInnerDirection = inner;

  constexpr DirectionType byRotation[] = {Right | Up, Right | Down, Left | Down, Left | Up};
  // The index in byRotation is the rotation, and the first pair with both flags set wins. With Up,
  // Right and Down set, that is Right | Up, so rotation 0. A corner with a single inner diagonal
  // matches no pair and keeps the rotation it had.
  auto fitting = std::ranges::find_if(byRotation, [&](DirectionType both) { return (inner & both) == both; });
  if (fitting != std::end(byRotation)) corner.rotation = int32_t(fitting - byRotation);
}

void MapGeometricService::DestructionWalls() {
  ForEachCell({0, 0}, {_size_x - 2, _size_y - 2}, [&](Vector2Int cell) {
    MapItemList& items = _busyGrid[cell]->busyItems;
    // Going backwards keeps the remaining indices valid when an item is erased.
    for (size_t i = items.size(); i-- > 0;) {
      MapItemOnGridPtr item = items[i];
      // Each cell is judged by itself, so a long wall is taken out of just those cells that are
      // now surrounded by opened tiles. DestructWall gets the wall's anchor for each such cell.
      bool isSwallowed = item->type == MapItemType::Wall && !IsOnBorder(cell);
      if (isSwallowed) mapVisualService().DestructWall(item->anchor_position, item->rotation);
      if (isSwallowed || item->type == MapItemType::Section) items.erase(items.begin() + ptrdiff_t(i));
    }
  });
}

void MapGeometricService::DestructionCorners() {
  ForEachCell({0, 0}, {_size_x - 2, _size_y - 2}, [&](Vector2Int cell) {
    MapItemList& items = _busyGrid[cell]->busyItems;
    for (size_t i = items.size(); i-- > 0;) {
      MapItemOnGrid& item = *items[i];
      if (item.type != MapItemType::Corner) continue;
      // This depends on the walls that are still in the neighbouring cells, so DestructionWalls
      // has to run before this method. A corner that stays may have new neighbours and is
      // therefore oriented and drawn again.
      if (MayBeCorner(cell)) {
        OrientCorner(item);
        mapVisualService().AddWallCorner(item);
      } else {
        mapVisualService().DestructCorner(item.anchor_position);
        items.erase(items.begin() + ptrdiff_t(i));
      }
    }
  });
}

// ---- things on the grid

std::optional<Footprint> MapGeometricService::GetPositionOnGrid(const MapItemOnGrid& item) const {
  // RotateVector throws for an invalid rotation, so this test has to come first.
  if (item.rotation < 0 || item.rotation > 3 || item.size.x < 1 || item.size.y < 1) return std::nullopt;
  // The anchor is one end of the object and `far` the opposite one, hence the size minus 1. Size
  // (2, 1) at rotation 1 from anchor (5, 5) has its far cell at (5, 4), so it covers (5, 4) to (5,
  // 5).
  Vector2 far = item.anchor_position + MapArithmetic::RotateVector(item.size - Vector2{1, 1}, item.rotation);
  Vector2Int a = Vector2Int::Truncated(item.anchor_position), b = Vector2Int::Truncated(far);
  Footprint covered{{std::min(a.x, b.x), std::min(a.y, b.y)}, {std::max(a.x, b.x), std::max(a.y, b.y)}};
  // The upper limits let through one column and one row beyond the last tiles. Whether an object
  // may cover them is left to MayCover, which refuses places without a cell.
  if (covered.min.x <= 0 || covered.min.y <= 0 || covered.max.x > _size_x || covered.max.y > _size_y)
    return std::nullopt;
  bool fits = true;
  ForEachCell(covered.min, covered.max, [&](Vector2Int cell) { fits = fits && MayCover(item, cell); });
  return fits ? std::optional(covered) : std::nullopt;
}

bool MapGeometricService::MayCover(const MapItemOnGrid& item, Vector2Int cell) const {
  const GridCell* ground = CellAt(cell);
  if (!ground) return false;
  // Sections and entrances skip the area test below, so any existing cell will do for them.
  if (item.type == MapItemType::Section || item.type == MapItemType::Entrance) return true;
  if (ground->isShopInternal != (item.areaType == AreaType::Shop)) return false;
  switch (item.type) {
    case MapItemType::ShopItem:
      // IsFreeFor ignores most other layers, so furniture on layer 3 would pass a wall on layer 0.
      // That is why the parts of the wall are tested by type.
      return IsFreeFor(item, cell) && !Holds(cell, MapItemType::Wall) && !Holds(cell, MapItemType::Section) &&
             !Holds(cell, MapItemType::Entrance) && !Holds(cell, MapItemType::Corner);
    case MapItemType::Wall:
      return IsOnBorder(cell);
    case MapItemType::Floor:
      return true;
    case MapItemType::WallItem:
      return IsFreeFor(item, cell);
    case MapItemType::Window:
      return IsFreeFor(item, cell) && HasRoomBeside(item, cell);
    case MapItemType::Corner:
      return MayBeCorner(cell);
    default:
      return false;
  }
}

bool MapGeometricService::IsInside(Vector2Int cell) const {
  const GridCell* ground = CellAt(cell);
  return ground && ground->isShopInternal;
}

const MapItemList& MapGeometricService::ItemsAt(Vector2Int cell) const {
  static const MapItemList none;
  const GridCell* ground = CellAt(cell);
  return ground ? ground->busyItems : none;
}

bool MapGeometricService::Holds(Vector2Int cell, MapItemType type) const {
  return std::ranges::any_of(ItemsAt(cell), [&](const MapItemOnGridPtr& item) { return item->type == type; });
}

bool MapGeometricService::IsFreeFor(const MapItemOnGrid& item, Vector2Int cell) const {
  return std::ranges::none_of(ItemsAt(cell), [&](const MapItemOnGridPtr& other) {
    // An item never blocks itself, so it can move to a place that overlaps its present one.
    return (other->layer == MapItemOnGrid::SegmentLayer || other->layer == item.layer) &&
           other->id != item.id;
  });
}

bool MapGeometricService::IsOnBorder(Vector2Int cell) const {
  // A cell is on the border as soon as one of its four sides is not an opened tile. Diagonal
  // neighbours do not count.
  return !std::ranges::all_of(Sides,
                              [&](Vector2Int side) { return IsTile(cell + side) && IsInside(cell + side); });
}

bool MapGeometricService::MayBeCorner(Vector2Int cell) const {
  return std::ranges::any_of(
      Sides, [&](Vector2Int side) { return !IsTile(cell + side) || Holds(cell + side, MapItemType::Wall); });
}

bool MapGeometricService::HasRoomBeside(const MapItemOnGrid& window, Vector2Int cell) const {
  // Odd rotations run along y, even ones along x. A window needs both neighbouring cells along its
  // wall to be free for it, unless they are outside the shop.
  Vector2Int along = window.rotation % 2 ? Vector2Int{0, 1} : Vector2Int{1, 0};
  auto isTaken = [&](Vector2Int beside) {
    return IsTile(beside) && IsInside(beside) && !IsFreeFor(window, beside);
  };
  return !isTaken(cell - along) && !isTaken(cell + along);
}

bool MapGeometricService::AddBusyCells(const MapItemOnGridPtr& item) {
  std::optional<Footprint> covered = GetPositionOnGrid(*item);
  if (!covered) return false;
  // The old cells are given up only after the new place has been accepted, so a refused move
  // leaves the item where it was and raises no event.
  Free(*item);
  ForEachCell(covered->min, covered->max, [&](Vector2Int cell) {
    _busyGrid[cell]->busyItems.push_back(item);
    item->cells.push_back(cell.ToVector2());
  });
  if (MapItemList& same = _occupants[item->id]; !std::ranges::count(same, item)) same.push_back(item);
  onChangeGrid.Raise();
  return true;
}

void MapGeometricService::RemoveBusyByItemId(const std::string& id) {
  // The extracted list keeps the items alive while they are freed. Walls and corners share one id,
  // so removing that id removes them all. The event is raised even for an unknown id.
  if (auto found = _occupants.extract(id))
    for (const MapItemOnGridPtr& item : found.mapped()) Free(*item);
  onChangeGrid.Raise();
}

void MapGeometricService::Free(MapItemOnGrid& item) {
  // Emptying the item's own list makes a second call harmless. The comparison is by pointer,
  // because the shared id of the walls would also match other walls in the cell.
  for (Vector2 place : std::exchange(item.cells, {}))
    if (Vector2Int cell = Vector2Int::Truncated(place); CellAt(cell))
      std::erase_if(_busyGrid[cell]->busyItems,
                    [&](const MapItemOnGridPtr& there) { return there.get() == &item; });
}

Vector2Int MapGeometricService::GetCentralPoint(const MapItemOnGrid& item) const {
  std::optional<Footprint> covered = GetPositionOnGrid(item);
  // Truncation picks the lower cell when the middle falls between two: (5, 4) to (5, 5) gives (5,
  // 4). If the item may not stand at its place, its anchor is used instead.
  return Vector2Int::Truncated(covered ? (covered->min + covered->max).ToVector2() / 2
                                       : item.anchor_position);
}

float MapGeometricService::GetHeight(Vector2Int cell) const {
  float height = 0;
  for (const MapItemOnGridPtr& item : ItemsAt(cell)) height += item->height;
  return height * MapArithmetic::tileMultiplicator();
}

// ---- finding free places

MapPosition MapGeometricService::GetFreeZone(const ShopItemData& itemData, Vector2 startPoint) const {
  // The start point is in world units and is divided down to a cell. It is also the result when no
  // place fits, so the result alone does not prove that the place is free.
  Vector2Int start = Vector2Int::Truncated(startPoint / MapArithmetic::tileMultiplicator()), best = start;
  const MapItemLevel* level = itemData.levelData();
  if (!level) return {start.ToVector2()};
  MapItemOnGrid trial;
  trial.size = {float(level->w), float(level->h)};
  trial.layer = itemData.mapItemTemplate->layer;
  if (int32_t tile = goals::ScenarioStaticStore::scenarioTileId(); tile >= 1) {
    trial.anchor_position = MapArithmetic::TileToVector(tile, MapArithmetic::mapSizeX());
    // A tile set by the scenario wins over nearer places if the piece fits there.
    if (GetPositionOnGrid(trial)) return {trial.anchor_position};
  }

  Grid<int32_t> wave = MapArithmetic::findEasyWave(start.x, start.y, _size_x, _size_y, true);
  int32_t nearest = INT32_MAX;
  ForEachCell({0, 0}, {_size_x - 1, _size_y - 1}, [&](Vector2Int cell) {
    // The loop stops before column _size_x, where a cell may not exist.
    const GridCell& ground = *_busyGrid[cell];
    if (wave[cell] >= nearest ||
        !(itemData.mapItemTemplate->is_outside ? ground.isExternal : ground.isShopInternal))
      return;
    trial.anchor_position = cell.ToVector2();
    std::optional<Footprint> covered = GetPositionOnGrid(trial);
    if (!covered) return;
    // Places where the piece would block the customers' way to the counter come after all others.
    int32_t distance = wave[cell] + (trial.layer == 0 && CutsOffCounter(*covered) ? _size_x * _size_y : 0);
    // The surcharge exceeds every value of the wave: on an 11 by 9 grid the wave ends at 19 at
    // most, and the surcharge is 99. A blocking place is still taken if there is no other.
    if (distance >= nearest) return;
    nearest = distance;
    best = cell;
  });
  return {best.ToVector2()};
}

bool MapGeometricService::CutsOffCounter(const Footprint& covered) const {
  std::vector<Vector2Int> reached;  // cells that can be reached from the door
  for (const auto& [id, items] : _occupants)
    for (const MapItemOnGridPtr& item : items)
      if (item->type == MapItemType::Entrance)
        for (Vector2 cell : item->cells) reached.push_back(Vector2Int::Truncated(cell));

  Grid<char> isSeen(_busyGrid.width(), _busyGrid.height());
  // Marking the piece's cells as seen keeps the search from walking through them.
  ForEachCell(covered.min, covered.max, [&](Vector2Int cell) { isSeen[cell] = true; });
  // `reached` grows during the loop and serves as the queue, hence the index instead of iterators.
  for (size_t i = 0; i < reached.size(); ++i)
    for (Vector2Int side : Sides) {
      Vector2Int next = reached[i] + side;
      // IsInside comes first because `next` may lie beyond the grid, where isSeen has no cell.
      if (!IsInside(next) || std::exchange(isSeen[next], true)) continue;
      bool isFree = true;
      for (const MapItemOnGridPtr& item : ItemsAt(next)) {
        // A counter cannot be walked on, so it is tested when the search touches its cell, before
        // the cell is judged free.
        if (IsCounter(*item)) return false;
        // Only furniture on a layer other than 0 lets customers pass. Anything without a wrapper,
        // such as a wall, blocks the way.
        isFree &= item->wrapper && item->layer != 0;
      }
      if (isFree) reached.push_back(next);
    }
  // Without an entrance this is the result for every place, so the surcharge is the same for all
  // and the nearest still wins.
  return true;
}

std::optional<MapPosition> MapGeometricService::GetWallItemNearestPosition(
    Vector2 centerCell, const WallItemTemplate& template_) {
  MapPosition start = mapVisualService().GetWallTileNearestPosition(centerCell);
  return GetWallItemNextPosition(0, *MapItemOnGrid::CreateWallItem(template_, start));
}

std::optional<MapPosition> MapGeometricService::GetWallItemNextPosition(int32_t step,
                                                                        MapItemOnGrid& item) const {
  constexpr int attempts = 20;
  // Step 0 tries the present position first and then goes on in steps of 1. Other steps always
  // leave the present position.
  bool fits = step == 0 && CanAddBusyCells(item);
  for (int i = 0; i < attempts && !fits; ++i) fits = GetNextWall(step == 0 ? 1 : step, item);
  return fits ? std::optional(MapPosition{item.anchor_position, item.rotation}) : std::nullopt;
}

bool MapGeometricService::GetNextWall(int32_t tileStep, MapItemOnGrid& item) const {
  Vector2 next =
      MapArithmetic::ShiftPositionByRotation(item.rotation, item.anchor_position, {float(-tileStep), 0});
  if (IsInside(Vector2Int::Truncated(next))) {
    // The item moves even if the new place is taken, so that the next attempt goes on from there.
    // At rotation 0, step 1 leads from (5, 1) to (4, 1) and step -1 to (6, 1).
    item.anchor_position = next;
    return CanAddBusyCells(item);
  }
  // The wall ends here. The next call moves the item along the next wall.
  constexpr int32_t forwards[] = {1, 0, 3, 0}, backwards[] = {3, 2, 1, 2};
  // Turning uses up one of the caller's attempts and keeps the anchor. The mask keeps the index
  // within the table.
  item.rotation = (tileStep >= 1 ? forwards : backwards)[item.rotation & 3];
  return false;
}

}  // namespace shop
