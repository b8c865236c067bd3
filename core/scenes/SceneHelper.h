#pragma once

#include <string>

#include "core/scenes/SceneType.h"

namespace core {

struct SceneHelper {
  // The place that is shown after each connect.
  static constexpr SceneType DefaultLoadScene = SceneType::shopScene;
  // The name of the scene for this place. Raises an OutOfRangeError for Default, which has none.
  static std::string GetSceneName(SceneType sceneType);
  // The place that belongs to a scene. Raises an error for an unknown name.
  static SceneType GetSceneType(const std::string& name);
};

}  // namespace core
