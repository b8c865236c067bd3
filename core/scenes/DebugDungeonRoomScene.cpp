/*
 * Connects both buttons in Created, and each click then asks the container for the scene
 * controller. The load button passes on the text that the input field holds at that moment.
 */
#include "core/scenes/DebugDungeonRoomScene.h"

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/scenes/ISceneController.h"
#include "engine/ui/controls/Controls.h"
#include "engine/ui/controls/InputField.h"

namespace core {

void DebugDungeonRoomScene::Created() {
  _loadButton->onClick.Add(this, &DebugDungeonRoomScene::OnLoad);
  _backButton->onClick.Add(this, &DebugDungeonRoomScene::OnBack);
}

void DebugDungeonRoomScene::OnLoad() {
  TheGame::ioc().Require<ISceneController>().ChangeDungeonScene(_sceneName->text());
}

void DebugDungeonRoomScene::OnBack() {
  TheGame::ioc().Require<ISceneController>().ChangeScene(SceneType::cityScene);
}

}  // namespace core
