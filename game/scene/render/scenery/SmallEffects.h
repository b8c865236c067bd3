#pragma once

#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace scene {

// Keeps a figure's shadow on the ground while the figure jumps.
class CharacterShadow final : public Component {
 protected:
  void Frame() override;

 private:
  OPTIONAL(Transform, _shadowAnchor);
};

// In every twelfth frame, tells the shader how fast each particle of this object moves.
class ParticleSystemVelocityPass final : public Component {
 protected:
  void Started() override;
  void Frame() override;

 private:
  int _frame = 0;
};

// In the run game, the road curves away from the camera. Translate bends a point of the straight road.
struct BendWorld {
  static Vector3 Translate(const Vector3& worldPosition, Vector2 bend, const Vector3& cameraPosition) {
    float depth = worldPosition.z - cameraPosition.z;
    return worldPosition + Vector3(bend) * (depth * depth);
  }
};

}  // namespace scene
