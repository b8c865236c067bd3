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
  // None until the component is created.
  static Ref<DungeonSceneController> instance();

  // Sets the room to show next, and the place from which the player comes.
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
  std::string _sceneName;  // the room that SetScene has chosen
  SceneType _lastScene = SceneType::Default;

  std::string _room;  // the room that is loaded or loading
  std::vector<Ref<ISceneChangeObject>> _roomObjects;
  uint32_t _visits = 0;  // changes whenever the player enters or leaves a dungeon
};

}  // namespace core
