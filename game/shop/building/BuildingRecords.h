#pragma once

#include <memory>
#include <vector>

#include "game/data/shop/SurfaceKitTemplate.h"
#include "game/data/shop/WallItemTemplate.h"
#include "game/shop/MapEnums.h"
#include "game/shop/grid/MapPosition.h"

// Records of how the scene shows the building.
namespace shop {

// The part of a skin's picture that a surface shows.
struct TextureCustomized {
  Vector2 offsetPercent, partSizePercent;  // in parts of the picture, 0 to 1
  Vector2 texturePosition;  // the picture's left and top edge, in pixels from the atlas's lower left corner
};

// A rectangle of floor.
struct SurfaceItemOnGrid {
  std::vector<MapPosition> mapPositions;  // only one: the lowest tile
  const SurfaceKitTemplate* surfaceTemplate = nullptr;
  Vector3 size;                                          // x and y, in the world's units
  std::shared_ptr<TextureCustomized> textureCustomized;  // shared with the mesh, which repaints it
};

// A wall from corner to corner.
struct SurfaceWallItemOnGrid {
  Vector2 gridAnchorPosition;  // the wall's first tile, which identifies it
  MapPosition position;        // where the wall begins: a corner of that tile
  float weight = 0;            // the wall's length in the world
  const WallItemTemplate* customSection = nullptr;

  bool isEntrance() const { return customSection && customSection->is_entrance_section == 1; }
};
using WallPtr = std::shared_ptr<SurfaceWallItemOnGrid>;

struct VisualCorner {
  MapPosition mapPosition;
  std::vector<Vector2> associatedWalls;  // the first tiles of the walls that meet there
  DirectionType cornerInnerDirection = DirectionType::None;
};

inline Vector2 TexturePositionOf(const SurfaceKitTemplate& skin) {
  return {float(skin.texture_position_x), float(skin.texture_position_y)};
}

}  // namespace shop
