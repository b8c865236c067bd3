#pragma once

#include "game/fsm/BaseStateMachine.h"

namespace core {
class IApplicationStatusService;
}
namespace engine {
class SceneObject;
}

namespace fsm {

// The state machine of an actor in the scene. Its owner must call Start in the first tick, Update in every
// tick, and OnDestroyRootSceneObject when the actor is destroyed.
class SceneObjectStateMachine : public BaseStateMachine {
 public:
  SceneObjectStateMachine(Ref<SceneObject> root, std::string name);

  const Ref<SceneObject>& root() const { return _root; }
  bool isStarted() const { return _isStarted; }
  // Overrides must call the base function.
  void Start() override { _isStarted = true; }
  // Called when the actor's data must be saved, for example before the application goes to the background.
  virtual void OnSaveTempData() = 0;
  // Exits the current state. Overrides must call the base function.
  virtual void OnDestroyRootSceneObject();

 private:
  Ref<SceneObject> _root;
  Ref<IApplicationStatusService> _applicationStatus;
  bool _isStarted = false;
};

}  // namespace fsm
