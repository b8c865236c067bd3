/*
 * Shows an object when a scene becomes active, whatever its type, and hides it on disable.
 * RegisteredSceneChangeObject adds itself to the scene controller under its own scene type.
 */
#include "core/scenes/DefaultSceneChangeController.h"

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/scenes/ISceneController.h"
#include "engine/scene/SceneObject.h"

namespace core {

void DefaultSceneChangeController::OnSceneActive(SceneType) { object().SetActive(true); }

void DefaultSceneChangeController::OnSceneDisable() { object().SetActive(false); }

void RegisteredSceneChangeObject::Created() {
  TheGame::ioc().Require<ISceneController>().AddSceneChangeObject(sceneType(), this);
}

}  // namespace core
