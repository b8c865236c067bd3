#pragma once

#include "game/fsm/BaseStateMachine.h"

namespace core {
class IApplicationStatusService;
}
namespace engine {
class SceneObject;
}

namespace fsm {

// The machine of an actor in the scene. Its host owns it, listens to it and starts it in its first tick,
// updates it in that and every later one, and tells it of the actor's end.
class SceneObjectStateMachine : public BaseStateMachine {
 public:
  SceneObjectStateMachine(Ref<SceneObject> root, std::string name);

  const Ref<SceneObject>& root() const { return _root; }
  bool isStarted() const { return _isStarted; }
  // A class that overrides it calls it, too.
  void Start() override { _isStarted = true; }
  // Called when the application is put away: it may never come back.
  virtual void OnSaveTempData() = 0;
  // Exits the current state. A class that overrides it calls it, too.
  virtual void OnDestroyRootSceneObject();

 private:
  Ref<SceneObject> _root;
  Ref<IApplicationStatusService> _applicationStatus;
  bool _isStarted = false;
};

}  // namespace fsm
