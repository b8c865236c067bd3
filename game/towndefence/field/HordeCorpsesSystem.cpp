/*
 * Keeps corpses in one list per mesh, so that those with the same mesh are drawn together.
 * AddCorpse stores a standing and a lying rotation. Draw advances one progress value per corpse,
 * derives both tilt and depth from it, and drops the corpse once the value passes a limit.
 */
#include "game/towndefence/field/HordeCorpsesSystem.h"

#include <algorithm>

#include "game/towndefence/Ratio.h"
#include "game/towndefence/field/DrawInstances.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace towndefence {

HordeCorpsesSystem::MeshCorpseSystem& HordeCorpsesSystem::SystemOf(const Ref<Mesh>& mesh) {
  auto known = std::ranges::find(_systems, mesh, &MeshCorpseSystem::mesh);
  if (known != _systems.end()) return *known;
  // Adding an element can move the others, so a returned reference is good only until the next new
  // mesh.
  MeshCorpseSystem& system = _systems.emplace_back(MeshCorpseSystem{mesh});
  system.corpses.reserve(size_t(maxCorpses));
  return system;
}

void HordeCorpsesSystem::AddCorpse(const Ref<Mesh>& mesh, const Vector3& position, const Quaternion& rotation,
                                   float scale) {
  std::vector<Corpse>& corpses = SystemOf(mesh).corpses;
  if (std::ssize(corpses) >= maxCorpses)
    return CustomLog::LogError(Format("No room for new corpses, max {0}", maxCorpses));
  // The tilt is multiplied on the right, so a creature tips about its own x axis, whichever way it
  // faces.
  corpses.push_back({position, rotation, rotation * Quaternion::FromEuler(90, 0, 0), scale, 0});
}

void HordeCorpsesSystem::Draw(float deltaTime) {
  // With the defaults, the limit is 2 / 0.5 + 1 = 5, and lerp grows by 2 a second. A corpse lies
  // flat after 0.5 seconds, is one unit deep after 1.5 and is removed after about 2.5.
  const float despawnLerp = Ratio(rotateionLerpSpeed, desolveLerpCoef) + 1;
  for (auto& [mesh, corpses] : _systems) {
    std::erase_if(corpses, [&](const Corpse& corpse) { return corpse.lerp > despawnLerp; });
    _matrices.clear();
    for (Corpse& corpse : corpses) {
      corpse.lerp += rotateionLerpSpeed * deltaTime;
      float sunk = Clamp01((corpse.lerp - 1) * desolveLerpCoef);
      _matrices.push_back(Matrix::Placing(corpse.position - Vector3::Up() * sunk,
                                          Lerp(corpse.standing, corpse.lying, Clamp01(corpse.lerp)),
                                          Vector3::One() * corpse.scale));
    }
    DrawInstances(mesh, deadTavreksMaterial, _matrices);
  }
}

size_t HordeCorpsesSystem::count() const {
  size_t all = 0;
  for (const MeshCorpseSystem& system : _systems) all += system.corpses.size();
  return all;
}

}  // namespace towndefence
