#pragma once

#include <memory>
#include <vector>

#include "game/data/shop/SurfaceKitTemplate.h"
#include "game/data/shop/WallItemTemplate.h"
#include "game/shop/MapEnums.h"
#include "game/shop/grid/MapPosition.h"

// These records tell the scene what the building consists of.
namespace shop {

// The part of a skin's picture that a surface shows.
struct TextureCustomized {
  Vector2 offsetPercent, partSizePercent;  // as fractions of the picture's width and height
  Vector2 texturePosition;  // the picture's upper left corner, in pixels from the atlas's lower left corner
};

// A rectangle of floor.
struct SurfaceItemOnGrid {
  std::vector<MapPosition> mapPositions;  // only the tile with the lowest x and y
  const SurfaceKitTemplate* surfaceTemplate = nullptr;
  Vector3 size;                                          // x and y: width and depth in the world
  std::shared_ptr<TextureCustomized> textureCustomized;  // MeshGenerator::ChangeUV changes it
};

// A wall from corner to corner.
struct SurfaceWallItemOnGrid {
  Vector2 gridAnchorPosition;  // the wall's first tile, which identifies the wall
  MapPosition position;        // the point on the grid at which the wall begins
  float weight = 0;            // the wall's length in the world
  const WallItemTemplate* customSection = nullptr;

  bool isEntrance() const { return customSection && customSection->is_entrance_section == 1; }
};
using WallPtr = std::shared_ptr<SurfaceWallItemOnGrid>;

struct VisualCorner {
  MapPosition mapPosition;
  std::vector<Vector2> associatedWalls;  // the first tile of each wall that ends at this corner
  DirectionType cornerInnerDirection = DirectionType::None;
};

inline Vector2 TexturePositionOf(const SurfaceKitTemplate& skin) {
  return {float(skin.texture_position_x), float(skin.texture_position_y)};
}

}  // namespace shop
