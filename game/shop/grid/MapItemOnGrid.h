#pragma once

#include <string>
#include <vector>

#include "game/shop/MapEnums.h"
#include "game/shop/MapPointers.h"
#include "game/shop/grid/MapPosition.h"

namespace data {
struct WallItemTemplate;
}

namespace shop {

struct InternalShopItems {
  static constexpr char Wall[] = "wall";  // the id of every wall and corner
};

// Furniture, a wall or something on a wall, with the cells that it covers. Each cell that it covers lists the
// same object.
class MapItemOnGrid {
 public:
  // The layer of wall sections. Things of different layers may overlap, except with a wall section.
  static constexpr int32_t SegmentLayer = 20;

  MapItemOnGrid() = default;
  explicit MapItemOnGrid(MapItemWrapperPtr wrapper);
  static MapItemOnGridPtr CreateWall(Vector2 anchor_position, int32_t rotation, int32_t w);
  static MapItemOnGridPtr CreateWallItem(const WallItemTemplate& template_,
                                         const MapPosition& wallTilePosition);
  static MapItemOnGridPtr CreateWallItem(const WallItemWrapperPtr& wrapper);
  static MapItemOnGridPtr CreateWallSegment(const WallItemWrapperPtr& wrapper);

  // These change the wrapper, so they are only for furniture. The caller updates the cells.
  void ChangePlacement(int32_t new_anchor_id, int32_t new_rotation, const std::string& map_id);
  void ChangeLevel(bool isUp);

  std::string id;
  int32_t layer = 0;
  MapItemType type = MapItemType::ShopItem;
  Vector2 anchor_position;
  Vector2 size;      // without the rotation
  float height = 0;  // in tiles
  int32_t rotation = 0;
  AreaType areaType = AreaType::Shop;
  std::vector<Vector2> cells;  // the cells that it occupies now
  Vector2 position;            // only for walls and their sections

  // For a corner: the walls that meet there.
  MapItemList associatedItems;
  DirectionType cornerInnerDirection = DirectionType::None;

  MapItemWrapperPtr wrapper;           // null unless it is furniture
  WallItemWrapperPtr wallItemWrapper;  // null unless it is a wall item
};

struct GridCell {
  bool isShopInternal = false;  // whether the cell is in an opened sector, or in its walls
  bool isExternal = false;
  MapItemList busyItems;  // all that covers the cell, the oldest first
};

}  // namespace shop
