/*
 * Keeps the lists of floor pieces, walls and corners that describe the building. Objects from the
 * grid are turned into records here, with wall lengths in the world's units and templates looked
 * up in the surface and wall item models. DestructWall finds a wall by its first tile and
 * rotation, while corners are known by their position alone. Init has to empty the lists before
 * another map is described, because AddWall appends without looking for duplicates.
 */
#include "game/shop/building/MapVisualService.h"

#include <algorithm>

#include "game/shop/building/FloorTiling.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/walls/IShopSurfaceKitsModel.h"
#include "game/shop/walls/IWallItemsManager.h"
#include "libs/logging/CustomLog.h"

namespace shop {

IShopSurfaceKitsModel& MapVisualService::shopSurfaceModel() const { return *_shopSurfaceModel; }
IWallItemsManager& MapVisualService::wallItemsModel() const { return *_wallItemsModel; }

void MapVisualService::Init() {
  _tilingFloor.clear();
  _walls.clear();
  _corners.clear();
}

void MapVisualService::AddAllFloor(const Grid<int32_t>& internalArea) {
  _tilingFloor.clear();
  // The old floor is already gone, so without a current skin there is none. The pieces keep a
  // pointer to the skin's template, which must outlive them.
  if (const SurfaceKitTemplate* skin = shopSurfaceModel().currentFloorSkin())
    _tilingFloor[0] = TileFloor(internalArea, *skin);
}

// ---- walls

void MapVisualService::AddWall(const MapItemOnGrid& wall, const std::string& customSection) {
  auto segment = std::make_shared<SurfaceWallItemOnGrid>();
  segment->gridAnchorPosition = wall.anchor_position;
  segment->position = {
      MapArithmetic::ShiftPositionByRotation(wall.rotation, wall.anchor_position,
                                             MapArithmetic::GetGridCenter({}, wall.rotation)),
      wall.rotation};
  segment->weight = wall.size.x * MapArithmetic::tileMultiplicator();
  segment->customSection = wallItemsModel().GetWallItemTemplate(customSection);
  _walls.push_back(std::move(segment));
}

void MapVisualService::DestructWall(Vector2 position, int32_t rotation) {
  std::erase_if(_walls, [&](const WallPtr& wall) {
    if (wall->gridAnchorPosition != position || wall->position.rotation != rotation) return false;
    // The model hears of each removed wall once, as erase_if asks about each wall exactly once.
    wallItemsModel().SoftRemoveWallItem(position);
    return true;
  });
}

WallPtr MapVisualService::GetNextWallSection(int32_t rotation, Vector2 lastPosition, Vector2 anchorPosition,
                                             int32_t direction, bool canReturn) const {
  if (anchorPosition == Vector2()) return _walls.empty() ? nullptr : _walls.front();

  // The next wall begins around a corner, or in the next sector, 13 tiles away.
  float way = float(direction);
  // These offsets are measured before rotation. With direction 1, the next wall in line begins at
  // (13, 0) from the anchor, and one around a corner at (12, 1), for example.
  const Vector2 probes[] = {{13 * way, 0}, {0, 13 * way}, {12 * way, 1}, {1, 12 * way}};
  // The wall's own rotation is tried first. The probes are turned one step further only if none of
  // them found a usable wall.
  for (int32_t turns = 0; turns < 4; ++turns) {
    WallPtr first;
    for (Vector2 probe : probes) {
      Vector2 place = MapArithmetic::ShiftPositionByRotation((rotation + turns) % 4, anchorPosition, probe);
      auto found = std::ranges::find(_walls, place, &SurfaceWallItemOnGrid::gridAnchorPosition);
      if (found == _walls.end()) continue;
      // With `canReturn`, the last wall wins over another match of the same turn, even one found
      // earlier.
      if (place == lastPosition && canReturn) return *found;
      if (place != lastPosition && !first) first = *found;
    }
    if (first) return first;
  }
  CustomLog::LogError("no way");
  auto plain = std::ranges::find_if_not(_walls, &SurfaceWallItemOnGrid::isEntrance);
  return plain == _walls.end() ? nullptr : *plain;
}

// ---- corners

void MapVisualService::AddWallCorner(const MapItemOnGrid& corner) {
  auto known = std::ranges::find(_corners, corner.position,
                                 [](const VisualCorner& other) { return other.mapPosition.gridPosition; });
  VisualCorner& visual = known == _corners.end() ? _corners.emplace_back() : *known;
  // The whole record is replaced, so walls from an earlier call don't pile up in
  // `associatedWalls`.
  visual = {{corner.position, corner.rotation}, {}, corner.cornerInnerDirection};
  for (const MapItemOnGridPtr& wall : corner.associatedItems)
    visual.associatedWalls.push_back(wall->anchor_position);
}

void MapVisualService::DestructCorner(Vector2 position) {
  std::erase_if(_corners,
                [&](const VisualCorner& corner) { return corner.mapPosition.gridPosition == position; });
}

}  // namespace shop
