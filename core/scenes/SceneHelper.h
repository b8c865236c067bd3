#pragma once

#include <string>

#include "core/scenes/SceneType.h"

namespace core {

struct SceneHelper {
  // Where the player begins, and comes back to after every synchronisation.
  static constexpr SceneType DefaultLoadScene = SceneType::shopScene;
  // The engine's scene of this place; Default has none and raises an OutOfRangeError.
  static std::string GetSceneName(SceneType sceneType);
  // The place of an engine scene; any other name raises an error.
  static SceneType GetSceneType(const std::string& name);
};

}  // namespace core
