/*
 * Converts between a level's cells and positions in the scene, with the grid view's position as
 * origin and its cell size times one shared scale as step. Create must find the view first, since
 * MakeRoomFor reads the grid's size from it. A level's row runs along the scene's z axis.
 */
#include "game/wagon/simulation/WagonGridSystem.h"

#include <algorithm>

#include "core/commands/payloads/games/WagonPayloads.h"
#include "engine/scene/SceneObject.h"
#include "game/wagon/simulation/WagonGameState.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace wagon {
namespace {

int32_t At(const std::vector<int32_t>& numbers, size_t index) {
  return index < numbers.size() ? numbers[index] : 0;
}

}  // namespace

void WagonGridSystem::Create(const WagonGameSetup& setup) {
  Create(setup.gameState.wagonRoot->GetInChildren<WagonGridView>());
  MakeRoomFor(setup.level);
}

// Finds the highest column and row in use and shrinks the step until they fit the floor. On a grid
// of 8 by 6, floor is (7, 5). If the farthest piece is in column 14, last is (14, 5), the scale is
// min(0.5, 1) = 0.5, and column 14 lies where column 7 would be without scaling.
void WagonGridSystem::MakeRoomFor(const WagonLevelConfig& level) {
  const Vector2Int floor = {std::max(gridSize().x - 1, 1), std::max(gridSize().y - 1, 1)};
  Vector2Int last = CellOf(level.player_start_position);
  // Starting from the floor's own last cell keeps the scale at 1 or below, so a small level isn't
  // stretched. It also keeps the divisors at 1 or more.
  last = {std::max(last.x, floor.x), std::max(last.y, floor.y)};
  for (const auto* pieces :
       {&level.workbenches, &level.dispensers, &level.shelves, &level.obstacles, &level.trash_bins})
    for (const WagonEntityConfig& piece : *pieces)
      last = {std::max(last.x, CellOf(piece.position).x), std::max(last.y, CellOf(piece.position).y)};
  _scale = std::min(float(floor.x) / float(last.x), float(floor.y) / float(last.y));
}

Vector3 WagonGridSystem::GetGridPosition(Vector2Int cell) const {
  return _gridView->transform().position() +
         Vector3(float(cell.x), 0, float(cell.y)) * (_gridView->cellSize * _scale);
}

Vector2Int WagonGridSystem::GetCellByPosition(const Vector3& position) const {
  Vector3 cells = (position - _gridView->transform().position()) / (_gridView->cellSize * _scale);
  // Halves round to the even cell, so 2.5 gives 2 and 3.5 gives 4. Places outside the grid end up
  // in its first or last cell.
  auto nearest = [](float place, int32_t size) {
    return std::max(std::min(ToInt32(RoundToEven(place)), size - 1), 0);
  };
  return {nearest(cells.x, gridSize().x), nearest(cells.z, gridSize().y)};
}

// Returns a direction, not angles: 0 faces +z, and each further step is a quarter turn, through +x
// and -z to -x.
Vector3 WagonGridSystem::GetGridRotation(int32_t rotation) {
  constexpr Vector3 facings[] = {{0, 0, 1}, {1, 0, 0}, {0, 0, -1}, {-1, 0, 0}};
  if (rotation >= 0 && rotation < 4) return facings[rotation];
  CustomLog::LogError(Format("Unsupported rotation value: {0}", rotation));
  return Vector3::Up();
}

Vector2Int WagonGridSystem::CellOf(const std::vector<int32_t>& position) {
  return {At(position, 0), At(position, 1)};
}

Vector3 WagonGridSystem::DirectionOf(const std::vector<int32_t>& position) {
  return GetGridRotation(At(position, 2));
}

}  // namespace wagon
