/*
 * Supplies the parts of a horde: a copy of the common template under a given parent, and a mesh
 * looked up by its model's name.
 */
#include "game/towndefence/field/TownDefenceHordeLoader.h"

#include "engine/assets/Assets.h"
#include "engine/render/Renderer.h"
#include "game/towndefence/field/HordeEntity.h"
#include "libs/logging/CustomLog.h"

namespace towndefence {

Ref<HordeEntity> TownDefenceHordeLoader::LoadHorde(const Ref<SceneObject>& parent) {
  return TheTemplates().Copy<HordeEntity>(HordePath, parent);
}

Ref<Mesh> TownDefenceHordeLoader::LoadMesh(const std::string& name) {
  // The name is appended unchanged: "wolf" is looked up as "Walkers/Raw/wolf".
  if (Ref<MeshFilter> model = FindAsset<MeshFilter>(std::string(LoadMeshFolder) + name))
    return model->sharedMesh();
  CustomLog::LogError("Unable to load horde " + name);
  return {};
}

}  // namespace towndefence
