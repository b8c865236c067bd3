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

// A piece of furniture, a wall, or an object on a wall. Each GridCell that it covers has a pointer to it.
class MapItemOnGrid {
 public:
  // The layer of wall sections. Furniture may overlap furniture on other layers, but never a wall section.
  static constexpr int32_t SegmentLayer = 20;

  MapItemOnGrid() = default;
  explicit MapItemOnGrid(MapItemWrapperPtr wrapper);
  static MapItemOnGridPtr CreateWall(Vector2 anchor_position, int32_t rotation, int32_t w);
  static MapItemOnGridPtr CreateWallItem(const WallItemTemplate& template_,
                                         const MapPosition& wallTilePosition);
  static MapItemOnGridPtr CreateWallItem(const WallItemWrapperPtr& wrapper);
  static MapItemOnGridPtr CreateWallSegment(const WallItemWrapperPtr& wrapper);

  // ChangePlacement and ChangeLevel are only for furniture. The caller must update the grid afterwards.
  void ChangePlacement(int32_t new_anchor_id, int32_t new_rotation, const std::string& map_id);
  void ChangeLevel(bool isUp);

  std::string id;
  int32_t layer = 0;
  MapItemType type = MapItemType::ShopItem;
  Vector2 anchor_position;
  Vector2 size;      // in tiles, before the rotation
  float height = 0;  // in tiles
  int32_t rotation = 0;
  AreaType areaType = AreaType::Shop;
  std::vector<Vector2> cells;  // the cells that it occupies now
  // The anchor of a wall or corner, or the middle of a wall section. Otherwise (0, 0).
  Vector2 position;

  // For a corner: the walls that meet there.
  MapItemList associatedItems;
  DirectionType cornerInnerDirection = DirectionType::None;

  MapItemWrapperPtr wrapper;           // only for furniture, otherwise null
  WallItemWrapperPtr wallItemWrapper;  // only for wall items, otherwise null
};

struct GridCell {
  bool isShopInternal = false;  // whether the cell is in an opened sector, or in its walls
  bool isExternal = false;
  MapItemList busyItems;  // everything that covers the cell
};

}  // namespace shop
