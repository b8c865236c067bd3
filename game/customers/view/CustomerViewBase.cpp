/*
 * Gives a figure its level turns, its log lines and an orderly change of state machine, in which
 * the old machine is ended before it is deleted.
 */
#include "game/customers/view/CustomerViewBase.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "game/pathfinder/IPathfinderJournal.h"

namespace customers {

void CustomerViewBase::SetFSM(std::unique_ptr<fsm::SceneObjectStateMachine> machine) {
  if (_fsm) _fsm->OnDestroyRootSceneObject();
  _fsm = std::move(machine);
}

Vector3 CustomerViewBase::position() const { return transform().position(); }

void CustomerViewBase::OnLookAt(const Vector3& point) {
  Vector3 way = point - position();
  // Dropping the height keeps the figure upright. A point directly above or below then gives no
  // direction, and he keeps facing as before.
  way.y = 0;
  if (way == Vector3()) return;
  _rotationTweener.Kill();
  _rotationTweener = TweenRotate(this, Quaternion::Looking(way).euler(), 0.25f);
}

void CustomerViewBase::Journal(const std::string& line) {
  if (_journal) _journal->Log(object().name(), line);
}

}  // namespace customers
