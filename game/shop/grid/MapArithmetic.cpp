/*
 * Converts between tile ids, grid positions and world units, turns vectors by quarter turns, and
 * builds distance grids and item ids. The methods share no state except the tile width, which is
 * kept after the first read. GetGridCenter and ShiftPositionByRotation lead from an anchor to a
 * centre, and ShiftAnchorFromPosition goes the other way.
 */
#include "game/shop/grid/MapArithmetic.h"

#include <algorithm>

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "engine/device/Digests.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/data/shop/MapTemplate.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace shop {
namespace {

bool IsRotation(int32_t rotation) { return rotation >= 0 && rotation <= 3; }

}  // namespace

float MapArithmetic::tileMultiplicator() {
  struct Tile {
    float size = 0;
  };
  float& size = ResettableSingleton<Tile>().size;
  // Zero means that the width has not been read yet, so a fresh Tile makes the next call read the
  // settings again.
  if (size == 0) size = TheGame::ioc().Require<ISettingsDict>().template_().tile_size;
  return size;
}

int32_t MapArithmetic::mapSizeX() {
  return TheGame::ioc().Require<IShopBuilderManager>().mapTemplate().size_x;
}

Vector2 MapArithmetic::TileToVector(int32_t tile_id, int32_t size_x) {
  if (size_x == 0) throw ArgumentError("A map without width has no tiles", "size_x");
  // With 10 tiles in a row, tile 10 is (10, 1) and tile 11 is (1, 2). In 64 bits the subtraction
  // cannot overflow.
  int64_t before = int64_t(tile_id) - 1;
  return {float(before % size_x + 1), float(std::floor(double(before) / size_x) + 1)};
}

int32_t MapArithmetic::VectorToTile(Vector2 position, int32_t size_x) {
  // With 10 tiles in a row, (3, 2) gives 3 + 10 * 1 = 13. An x beyond the row runs on into the
  // next one: (11, 1) gives 11, the id of (1, 2).
  return ToInt32(RoundToEven(position.x) + size_x * (RoundToEven(position.y) - 1));
}

Vector2 MapArithmetic::GetGridCenter(Vector2 size, int32_t rotation) {
  // Turning happens around the corner of the anchor tile, so without the correction a turned
  // object would miss that tile. Size (2, 1) at rotation 1 gives (0, 0.5), turned (0.5, 0). From
  // anchor (5, 5) the centre is (5.5, 5), the middle of tiles (5, 4) and (5, 5).
  return size * 0.5f - Vector2{float(rotation == 1 || rotation == 2), float(rotation == 2 || rotation == 3)};
}

Vector2 MapArithmetic::RotateVector(Vector2 vector, int32_t rotation) {
  switch (rotation) {
    case 0:
      return vector;
    case 1:
      return {vector.y, -vector.x};
    case 2:
      return -vector;
    case 3:
      return {-vector.y, vector.x};
    default:
      throw ArgumentError(Format("Invalid rotation {0}", rotation), "rotation");
  }
}

Vector2 MapArithmetic::ShiftPositionByRotation(int32_t rotation, Vector2 position, Vector2 delta) {
  return IsRotation(rotation) ? position + RotateVector(delta, rotation) : Vector2();
}

Vector2 MapArithmetic::ShiftAnchorFromPosition(int32_t rotation, Vector2 position, Vector2 size) {
  Vector2 anchor = ShiftPositionByRotation(rotation, position, -GetGridCenter(size, rotation));
  return std::fmod(size.x, 2.f) != 0 ? anchor - vector2TileMultiplicator() : anchor;
}

int32_t MapArithmetic::LookAtInnerByRotation(int32_t rotation) {
  constexpr int32_t angles[] = {180, -90, 0, 90};
  return IsRotation(rotation) ? angles[rotation] : 0;
}

Grid<int32_t> MapArithmetic::findEasyWave(int32_t targetX, int32_t targetY, int32_t maxX, int32_t maxY,
                                          bool print) {
  Grid<int32_t> wave(maxX, maxY);
  Vector2Int target{std::max(0, std::min(targetX, maxX - 1)), std::max(0, std::min(targetY, maxY - 1))};
  ForEachCell({0, 0}, {maxX - 1, maxY - 1}, [&](Vector2Int cell) {
    // Counts steps along rows and columns and ignores obstacles: for target (2, 3), cell (4, 2)
    // gets 1 + 2 + 1 = 4.
    wave[cell] = 1 + std::abs(cell.x - target.x) + std::abs(cell.y - target.y);
  });
  if (print) {
    std::string text = "Wave: \n";
    for (int32_t y = maxY - 1; y >= 1; --y, text += '\n')
      for (int32_t x = 1; x < maxX; ++x) text += " " + std::to_string(wave[{x, y}]);
    CustomLog::Log(text);
  }
  return wave;
}

bool MapArithmetic::IsRegionContainPoint(Vector2 point, Vector2 start_region, Vector2 end_region) {
  return start_region.x <= point.x && point.x <= end_region.x && start_region.y <= point.y &&
         point.y <= end_region.y;
}

std::vector<Vector2> MapArithmetic::GetCellsInRadius(Vector2 center, int32_t radius) {
  std::vector<Vector2> cells;
  // Each ring has full top and bottom rows. In the rows between, the step of 2 * ring visits just
  // the two ends. Radius 2 gives 8 + 16 = 24 cells.
  for (int32_t ring = 1; ring <= radius; ++ring)
    for (int32_t y = -ring; y <= ring; ++y)
      for (int32_t x = -ring; x <= ring; x += std::abs(y) == ring ? 1 : 2 * ring)
        cells.push_back(center + Vector2{float(x), float(y)});
  return cells;
}

std::string MapArithmetic::CreateMD5(std::string_view input) {
  std::string ascii;
  for (char16_t letter : ToUtf16(input)) ascii += letter < 128 ? char(letter) : '?';
  return Md5(ascii);
}

std::string MapArithmetic::NewSalt(const std::string& templateName, double serverTime) {
  return templateName + NumberText(serverTime);
}

std::string MapArithmetic::NewItemId(const std::string& templateName, const std::string& salt) {
  // Only the salt is hashed, so the same name and salt give the same id again.
  return templateName + "|" + CreateMD5(salt);
}

}  // namespace shop
