#pragma once

#include <string_view>

#include "core/scenes/SceneType.h"
#include "game/scene/render/lights/LightSector.h"
#include "libs/base/Namespaces.h"

namespace outposts {

// Returns the lights and the type of scene for an outpost. For an unknown outpost, returns those of the first
// outpost, and logs an error.
struct OutpostVisualHelper {
  static scene::LightSector GetLightSector(std::string_view outpostName);
  static SceneType GetSceneType(std::string_view outpostName);
  static SceneType currentSceneType();
};

}  // namespace outposts
