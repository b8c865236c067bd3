#pragma once

#include <string>

#include "game/towndefence/SiegeForward.h"
#include "libs/base/Ref.h"

namespace towndefence {

// Finds what hordes are shown with. The templates keep what has been read.
struct TownDefenceHordeLoader {
  static constexpr std::string_view LoadMeshFolder = "Walkers/Raw/",
                                    HordePath = "Walkers/Templates/tavrek_common";

  static Ref<HordeEntity> LoadHorde(const Ref<SceneObject>& parent);
  static Ref<Mesh> LoadMesh(const std::string& name);  // none is an error in the log
};

}  // namespace towndefence
