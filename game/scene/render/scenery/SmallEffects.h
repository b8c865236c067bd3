#pragma once

#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace scene {

// Keeps a figure's shadow on the ground while it jumps.
class CharacterShadow final : public Component {
 protected:
  void Frame() override;

 private:
  OPTIONAL(Transform, _shadowAnchor);
};

// Passes the speed of the particles beside it on to their shader, every twelfth frame.
class ParticleSystemVelocityPass final : public Component {
 protected:
  void Started() override;
  void Frame() override;

 private:
  int _frame = 0;
};

// The road of the run game curves away from the camera.
struct BendWorld {
  static Vector3 Translate(const Vector3& worldPosition, Vector2 bend, const Vector3& cameraPosition) {
    float depth = worldPosition.z - cameraPosition.z;
    return worldPosition + Vector3(bend) * (depth * depth);
  }
};

}  // namespace scene
