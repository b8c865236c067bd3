/*
 * Resyncs the scenes and then resets the UI, if there is one, or changes to the default loading
 * scene.
 */
#include "core/ResyncService.h"

#include "core/IResyncedUI.h"
#include "core/scenes/ISceneController.h"
#include "core/scenes/SceneHelper.h"

namespace core {

void ResyncService::Reset() {
  _sceneController->ResyncScenes();
  if (_ui) _ui->ResetUI();
}

void ResyncService::Load() { _sceneController->ChangeScene(SceneHelper::DefaultLoadScene); }

}  // namespace core
