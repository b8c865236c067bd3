#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/Vector2Int.h"

namespace shop {

// Calculates with tiles, rotations and positions. Tiles are numbered row by row from 1, and tile (x, y)
// covers the grid from (x, y) to (x + 1, y + 1). A visual position is a grid position times the size of a
// tile; its y is the world's z. Rotations are quarter turns, 0 to 3.
class MapArithmetic {
 public:
  // The size of a tile in the world, as the settings had it when it was first asked for.
  static float tileMultiplicator();
  static Vector2 vector2TileMultiplicator() { return Vector2{1, 1} * tileMultiplicator(); }
  // Tiles in a row of the player's shop.
  static int32_t mapSizeX();

  static Vector2 TileToVector(int32_t tile_id, int32_t size_x);
  // Rounds to the nearest tile. Doesn't check whether that is on the map.
  static int32_t VectorToTile(Vector2 position, int32_t size_x);

  static Vector2 GetVisualCenter(Vector2 size) { return size * 0.5f; }
  // The way from a footprint's anchor to its centre. The caller must still turn it by `rotation`.
  static Vector2 GetGridCenter(Vector2 size, int32_t rotation);
  static Vector2 RotateVector(Vector2 vector, int32_t rotation);  // throws for an invalid rotation
  // Returns (0, 0) for an invalid rotation.
  static Vector2 ShiftPositionByRotation(int32_t rotation, Vector2 position, Vector2 delta);
  static Vector2 ShiftAnchorFromPosition(int32_t rotation, Vector2 position, Vector2 size);
  // The angle in degrees at which an object on a wall faces the inside of the shop.
  static int32_t LookAtInnerByRotation(int32_t rotation);

  // Returns for each cell its number of steps to the target, plus 1. A target outside the grid is moved to
  // its edge.
  static Grid<int32_t> findEasyWave(int32_t targetX, int32_t targetY, int32_t maxX, int32_t maxY,
                                    bool print = false);
  // Points on the bounds count, too.
  static bool IsRegionContainPoint(Vector2 point, Vector2 start_region, Vector2 end_region);
  // The square rings around a cell, the nearest first, each row by row.
  static std::vector<Vector2> GetCellsInRadius(Vector2 center, int32_t radius);

  // The text's MD5, with "?" for characters outside ASCII.
  static std::string CreateMD5(std::string_view input);
  // The server calculates a new item's id from its salt in the same way.
  static std::string NewSalt(const std::string& templateName, double serverTime);
  static std::string NewItemId(const std::string& templateName, const std::string& salt);
};

}  // namespace shop
