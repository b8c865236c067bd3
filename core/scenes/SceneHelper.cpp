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
  throw OutOfRangeError("sceneType");
}

}  // namespace core
