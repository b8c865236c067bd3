/*
 * Turns each sector into a row of mines and draws them all every frame. The places are computed in
 * Setup from this object's position at that moment, so after a move they stay behind until
 * updateForced is set.
 */
#include "game/towndefence/field/MineFieldEffect.h"

#include <algorithm>

#include "engine/scene/Transform.h"
#include "game/towndefence/Ratio.h"
#include "game/towndefence/field/DrawInstances.h"
#include "libs/base/Numbers.h"
#include "libs/base/Random.h"

namespace towndefence {

void MineFieldEffect::Setup(const std::vector<Vector3>& sectors) {
  _mineSectors = sectors;
  UpdateMatrices();
}

void MineFieldEffect::UpdateMatrices() {
  _matrix.clear();
  for (auto [angle, start, end] : _mineSectors) {
    // A sector from 2 to 4.5 with a step of 1 gets 3 mines, at 2.5, 3.5 and 4.5. An empty sector
    // still gets one.
    int32_t count = std::max(1, ToInt32(std::ceil(Ratio(end - start, _mineStepInSector))));
    for (int32_t i = 0; i < count; ++i) {
      Vector3 way =
          Quaternion::FromEuler(0, angle, 0) * Vector3(0, 0, start + (float(i) + 0.5f) * _mineStepInSector);
      _matrix.push_back(Matrix::Placing(transform().position() + way,
                                        Quaternion::FromEuler(0, Chance().Range(0.0f, 180.0f), 0),
                                        Vector3::One() * _scale));
    }
  }
}

void MineFieldEffect::Frame() {
  if (std::exchange(updateForced, false)) UpdateMatrices();
  DrawInstances(_mineMesh, _material, _matrix);
}

}  // namespace towndefence
