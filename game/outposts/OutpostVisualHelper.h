#pragma once

#include <string_view>

#include "core/scenes/SceneType.h"
#include "game/scene/render/lights/LightSector.h"
#include "libs/base/Namespaces.h"

namespace outposts {

// How each outpost looks. GlobalRenderSettings::GetFloorMaterial has the floor for its scene type. An unknown
// outpost looks like the first one, and is logged.
struct OutpostVisualHelper {
  static scene::LightSector GetLightSector(std::string_view outpostName);
  static SceneType GetSceneType(std::string_view outpostName);
  static SceneType currentSceneType();  // the outpost that was shown last
};

}  // namespace outposts
