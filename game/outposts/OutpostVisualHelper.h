#pragma once

#include <string_view>

#include "core/scenes/SceneType.h"
#include "game/scene/render/lights/LightSector.h"
#include "libs/base/Namespaces.h"

namespace outposts {

// How each outpost looks; its floor is GlobalRenderSettings::GetFloorMaterial of its scene type. An unknown
// one looks like the first, and the log says so.
struct OutpostVisualHelper {
  static scene::LightSector GetLightSector(std::string_view outpostName);
  static SceneType GetSceneType(std::string_view outpostName);
  static SceneType currentSceneType();  // the outpost that was shown last
};

}  // namespace outposts
