/*
 * Ties a state machine to the application's save event from construction until the actor is
 * destroyed. The status service is optional: without it, OnSaveTempData is never called from here.
 */
#include "game/fsm/SceneObjectStateMachine.h"

#include "core/application/IApplicationStatusService.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"

namespace fsm {

SceneObjectStateMachine::SceneObjectStateMachine(Ref<SceneObject> root, std::string name)
    : BaseStateMachine(std::move(name)),
      _root(std::move(root)),
      _applicationStatus(TheGame::ioc().TryGetClass<IApplicationStatusService>()) {
  if (_applicationStatus)
    _applicationStatus->OnApplicationSaveTempDataEvent.Add(this, &SceneObjectStateMachine::OnSaveTempData);
}

void SceneObjectStateMachine::OnDestroyRootSceneObject() {
  if (_applicationStatus)
    _applicationStatus->OnApplicationSaveTempDataEvent.Remove(this, &SceneObjectStateMachine::OnSaveTempData);
  // Ends last, when save events no longer arrive.
  End();
}

}  // namespace fsm
