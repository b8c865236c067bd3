#pragma once

#include <vector>

#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "game/towndefence/SiegeForward.h"

namespace towndefence {

// Draws the creatures that were killed. They tip over, sink into the ground and disappear.
class HordeCorpsesSystem final : public Component {
 public:
  // Allocates memory for creatures with this mesh.
  void Prepare(const Ref<Mesh>& mesh) { SystemOf(mesh); }
  void AddCorpse(const Ref<Mesh>& mesh, const Vector3& position, const Quaternion& rotation, float scale);
  void Draw(float deltaTime);
  void Clear() { _systems.clear(); }
  size_t count() const;

  SETTING(float, rotateionLerpSpeed, 2);
  SETTING(float, desolveLerpCoef, 0.5f);
  SETTING(int32_t, maxCorpses, 256);  // the limit for each mesh
  SETTING(Ref<Material>, deadTavreksMaterial);

 private:
  struct Corpse {
    Vector3 position;
    Quaternion standing, lying;
    float scale, lerp;  // lerp: 0 is standing, 1 lying, above 1 sinking
  };
  struct MeshCorpseSystem {
    Ref<Mesh> mesh;
    std::vector<Corpse> corpses;
  };

  MeshCorpseSystem& SystemOf(const Ref<Mesh>& mesh);

  std::vector<MeshCorpseSystem> _systems;
  std::vector<Matrix> _matrices;
};

}  // namespace towndefence
