#pragma once

#include <vector>

#include "engine/Math.h"
#include "engine/Vector2Int.h"
#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "game/wagon/simulation/WagonSystem.h"
#include "libs/base/Ref.h"

namespace wagon {

struct WagonGameState;

// The kitchen's floor, a grid of square cells. Cell (0, 0) lies at its object's position.
class WagonGridView final : public Component {
 public:
  SETTING(Vector2Int, gridSize);  // columns and rows
  SETTING(float, cellSize, 1);
};

// Converts between the cells of a level and positions in the scene.
class WagonGridSystem final : public WagonSystem {
 public:
  void Create(const WagonGameSetup& setup) override;
  void Create(const Ref<WagonGridView>& gridView) {
    _gridView = gridView;
    _scale = 1;
  }
  bool updatable() const override { return false; }
  void Update(WagonGameState&) override {}
  void Clear(WagonGameState&) override { _gridView = {}; }

  Vector2Int gridSize() const { return _gridView->gridSize; }
  float scale() const { return _scale; }  // below 1 if the level has more cells than the floor
  Vector3 GetGridPosition(Vector2Int cell) const;
  Vector2Int GetCellByPosition(const Vector3& position) const;  // the nearest cell of the grid
  static Vector3 GetGridRotation(int32_t rotation);

  // `position` is [column, row, facing] from the level's data. Missing numbers count as 0.
  static Vector2Int CellOf(const std::vector<int32_t>& position);
  static Vector3 DirectionOf(const std::vector<int32_t>& position);

 private:
  void MakeRoomFor(const WagonLevelConfig& level);

  Ref<WagonGridView> _gridView;
  float _scale = 1;
};

}  // namespace wagon
