#pragma once

#include <memory>
#include <string>

#include "core/container/LazyInjection.h"
#include "engine/Math.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "game/fsm/SceneObjectStateMachine.h"

namespace pathfinder {
class IPathfinderJournal;
}

namespace customers {

// A figure in the scene that is controlled by a state machine.
class CustomerViewBase : public Component {
 public:
  // Called once per tick by the service that updates the figure.
  virtual void UpdateLogic() = 0;
  virtual void DestroySelfAndClear() = 0;

  fsm::SceneObjectStateMachine* fsm() const { return _fsm.get(); }  // null before SetFSM
  // Replaces the state machine. Must not be called by a state of the old one.
  void SetFSM(std::unique_ptr<fsm::SceneObjectStateMachine> machine);

  Vector3 position() const;
  void OnLookAt(const Vector3& point);
  // Logs a line for developers, together with the name of the figure's scene object.
  void Journal(const std::string& line);

 protected:
  void Destroyed() override { Clear(); }
  // Called when the object is destroyed. Overrides must call the base function.
  virtual void Clear() { _rotationTweener.Kill(); }

 private:
  std::unique_ptr<fsm::SceneObjectStateMachine> _fsm;
  LazyInjection<pathfinder::IPathfinderJournal> _journal;
  Tween _rotationTweener;
};

}  // namespace customers
