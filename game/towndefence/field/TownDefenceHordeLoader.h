#pragma once

#include <string>

#include "game/towndefence/SiegeForward.h"
#include "libs/base/Ref.h"

namespace towndefence {

struct TownDefenceHordeLoader {
  static constexpr std::string_view LoadMeshFolder = "Walkers/Raw/",
                                    HordePath = "Walkers/Templates/tavrek_common";

  static Ref<HordeEntity> LoadHorde(const Ref<SceneObject>& parent);
  static Ref<Mesh> LoadMesh(const std::string& name);  // logs an error and returns null if there is none
};

}  // namespace towndefence
