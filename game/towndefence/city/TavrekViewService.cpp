/*
 * Keeps groups of wandering undead and calls Enable on them when the city scene becomes active,
 * skipping references that are null by then.
 */
#include "game/towndefence/city/TavrekViewService.h"

#include "core/scenes/ISceneController.h"
#include "engine/scene/SceneObject.h"
#include "game/towndefence/city/TavrekAI.h"

namespace towndefence {

TavrekViewService::TavrekViewService(ISceneController& scenes) {
  scenes.AddSceneChangeObject(SceneType::cityScene, this);
}

void TavrekViewService::AddTavrekView(TavrekAICollection& collection) {
  // A group whose object has the same name as an earlier one replaces it.
  _tavrekControllers[collection.object().name()] = &collection;
}

void TavrekViewService::OnSceneActive(SceneType) {
  for (const auto& [name, group] : _tavrekControllers)
    if (group) group->Enable();
}

}  // namespace towndefence
