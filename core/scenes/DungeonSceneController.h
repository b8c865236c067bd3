#pragma once

#include <string>
#include <vector>

#include "core/scenes/ISceneChangeObject.h"
#include "engine/scene/Component.h"
#include "libs/base/Event.h"

namespace engine {
class Scene;
}

namespace core {

// Loads the room of a dungeon when the player enters it, and unloads it when he leaves. There is at most one
// room.
class DungeonSceneController final : public Component, public ISceneChangeObject {
 public:
  // The controller of this run; none until it is created.
  static Ref<DungeonSceneController> instance();

  // The room to show next, and the place that the player comes from.
  void SetScene(std::string sceneName, SceneType lastScene);
  Event<Scene&> loadedDungeonScene;

  SceneType sceneType() const override { return _sceneType; }
  void OnSceneActive(SceneType lastScene) override;
  void OnSceneDisable() override;
  void OnSceneResync() override {}

 protected:
  void Created() override;

 private:
  void OnLoaded(Scene& room);

  SETTING(SceneType, _sceneType, SceneType::Default);
  std::string _sceneName;  // to show next
  SceneType _lastScene = SceneType::Default;

  std::string _room;  // loaded or on its way
  std::vector<Ref<ISceneChangeObject>> _roomObjects;
  uint32_t _visits = 0;  // changes whenever the player comes or leaves
};

}  // namespace core
