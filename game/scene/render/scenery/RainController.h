#pragma once

#include <vector>

#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace engine {
class Mesh;
}

namespace scene {

// A box full of rain. A few meshes of streaks fall through the box, one above the other. When
// `_followObject` comes near a side of the box, the box jumps to that object.
class RainController final : public Component {
 protected:
  void Started() override;
  void Frame() override;
  void LateFrame() override;

 private:
  void FillMesh(Mesh& mesh) const;

  SETTING(int32_t, _numberOfParticles, 400);  // streaks in each mesh
  SETTING(int32_t, _bufferLength, 2);
  SETTING(Vector3, _size, 1, 1, 1);
  SETTING(float, _fallingSpeed, 20);
  SETTING(float, _particleSize, 0.2f);
  SETTING(float, _flakeRandom, 0.1f);  // random extra length of a streak
  SETTING(Ref<Material>, _material);
  OPTIONAL(Transform, _followObject);
  std::vector<Ref<Transform>> _buffer;
};

}  // namespace scene
