/*
 * Translates between places and scene names. The switch is the single table, and the reverse
 * search runs through it, so a new place needs only a new case here.
 */
#include "core/scenes/SceneHelper.h"

#include "libs/base/Errors.h"

namespace core {

std::string SceneHelper::GetSceneName(SceneType sceneType) {
  switch (sceneType) {
    case SceneType::shopScene:
      return "ShopScene";
    case SceneType::cityScene:
      return "CityScene";
    case SceneType::dungeonScene:
      return "DungeonScene";
    case SceneType::towerDefenceScene:
      return "ToweDefenceScene";
    case SceneType::wagonScene:
      return "WagonScene";
    case SceneType::runScene:
      return "RunScene";
    case SceneType::outpost_1:
      return "outpost_1";
    case SceneType::outpost_2:
      return "outpost_2";
    case SceneType::Default:
      break;
  }
  // Reached for Default and for numbers outside the enum.
  throw OutOfRangeError("sceneType");
}

SceneType SceneHelper::GetSceneType(const std::string& name) {
  // Default must be skipped before GetSceneName is called, which would raise an error for it.
  for (SceneType sceneType : EnumValues<SceneType>())
    if (sceneType != SceneType::Default && GetSceneName(sceneType) == name) return sceneType;
  throw Error(name + " not found in enum SceneType");
}

}  // namespace core
