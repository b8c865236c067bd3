#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/Vector2Int.h"

namespace shop {

// Calculates with tiles, rotations and positions. Tiles are numbered row by row from 1, and tile (x, y)
// covers the grid from (x, y) to (x + 1, y + 1). A visual position is x and z in the world: a grid position
// times the width of a tile. Rotations are quarter turns, 0 to 3.
class MapArithmetic {
 public:
  // The width of a tile in the world. The first call reads it from the settings.
  static float tileMultiplicator();
  static Vector2 vector2TileMultiplicator() { return Vector2{1, 1} * tileMultiplicator(); }
  // How many tiles a row of the player's shop has.
  static int32_t mapSizeX();

  static Vector2 TileToVector(int32_t tile_id, int32_t size_x);
  // The id of the nearest tile, which may lie outside the map.
  static int32_t VectorToTile(Vector2 position, int32_t size_x);

  static Vector2 GetVisualCenter(Vector2 size) { return size * 0.5f; }
  // An object's centre is ShiftPositionByRotation(rotation, anchor, GetGridCenter(size, rotation)).
  static Vector2 GetGridCenter(Vector2 size, int32_t rotation);
  static Vector2 RotateVector(Vector2 vector, int32_t rotation);  // throws for an invalid rotation
  // Adds `delta`, turned by `rotation`, to `position`. Returns (0, 0) for an invalid rotation.
  static Vector2 ShiftPositionByRotation(int32_t rotation, Vector2 position, Vector2 delta);
  static Vector2 ShiftAnchorFromPosition(int32_t rotation, Vector2 position, Vector2 size);
  // The angle in degrees at which an object on a wall with this rotation faces the shop's inside.
  static int32_t LookAtInnerByRotation(int32_t rotation);

  // Returns a grid with 1 in the target's cell, 2 in the cells beside it, and so on. For a target outside the
  // grid, uses the nearest cell.
  static Grid<int32_t> findEasyWave(int32_t targetX, int32_t targetY, int32_t maxX, int32_t maxY,
                                    bool print = false);
  // Points on the edge of the region count as inside.
  static bool IsRegionContainPoint(Vector2 point, Vector2 start_region, Vector2 end_region);
  // The cells at most `radius` rows and columns from `center`, without `center` itself, the nearest first.
  static std::vector<Vector2> GetCellsInRadius(Vector2 center, int32_t radius);

  // The MD5 of the text, with "?" for characters outside ASCII.
  static std::string CreateMD5(std::string_view input);
  static std::string NewSalt(const std::string& templateName, double serverTime);
  // The server gets `salt`, too, and makes the same id from it.
  static std::string NewItemId(const std::string& templateName, const std::string& salt);
};

}  // namespace shop
