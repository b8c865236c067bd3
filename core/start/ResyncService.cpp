/*
 * Passes a resync on to the scene controller and, if it is present, to the UI, scenes first.
 */
#include "core/start/ResyncService.h"

#include "core/scenes/ISceneController.h"
#include "core/scenes/SceneHelper.h"
#include "core/start/IResyncedUI.h"

namespace core {

void ResyncService::Reset() {
  _sceneController->ResyncScenes();
  if (_ui) _ui->ResetUI();
}

void ResyncService::Load() { _sceneController->ChangeScene(SceneHelper::DefaultLoadScene); }

}  // namespace core
