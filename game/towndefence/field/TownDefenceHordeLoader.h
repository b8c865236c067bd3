#pragma once

#include <string>

#include "game/towndefence/SiegeForward.h"
#include "libs/base/Ref.h"

namespace towndefence {

// Loads the objects and meshes of hordes. They stay in memory with the templates.
struct TownDefenceHordeLoader {
  static constexpr std::string_view LoadMeshFolder = "Walkers/Raw/",
                                    HordePath = "Walkers/Templates/tavrek_common";

  static Ref<HordeEntity> LoadHorde(const Ref<SceneObject>& parent);
  static Ref<Mesh> LoadMesh(const std::string& name);  // empty if there is none, and an error in the log
};

}  // namespace towndefence
