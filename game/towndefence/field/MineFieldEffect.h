#pragma once

#include <vector>

#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "game/towndefence/SiegeForward.h"

namespace towndefence {

// Draws the mines around a tower, in rows that lead away from it.
class MineFieldEffect final : public Component {
 public:
  // Each sector is a row of mines: its direction in degrees, and the distances where it starts and ends.
  void Setup(const std::vector<Vector3>& sectors);

  SETTING(bool, updateForced, false);  // lays the mines again in the next frame

 private:
  void UpdateMatrices();
  void Frame() override;

  SETTING(float, _mineStepInSector, 1);
  SETTING(Ref<Material>, _material);
  SETTING(Ref<Mesh>, _mineMesh);
  SETTING(float, _scale, 1);
  std::vector<Vector3> _mineSectors;
  std::vector<Matrix> _matrix;
};

}  // namespace towndefence
