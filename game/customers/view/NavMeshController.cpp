/*
 * Moves a customer with a navigation agent and frees him when he is stuck. SetDestination stores
 * the target here as well as passing it on, so that Update and the end of a pause can give it to
 * the agent again after it was disabled or lost its path. Update has to run in every frame,
 * because the stuck test compares two positions.
 */
#include "game/customers/view/NavMeshController.h"

#include "engine/scene/Navigation.h"
#include "engine/scene/Transform.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"

namespace customers {

NavMeshController::NavMeshController(Ref<NavigationAgent> agent, Journal journal)
    : _agent(std::move(agent)), _journal(std::move(journal)) {
  SetSpeed(DefaultSpeed);
}

void NavMeshController::SetActive(bool active) {
  if (active == _isActive) return;
  _journal(Format("NavMesh SetActive {0}", active));
  _isActive = active;
  if (!_agent) return;
  _agent->SetEnabled(active);
  // End a pause. Otherwise the agent wouldn't move after it has been enabled again.
  if (!active) _agent->SetStopped(false);
}

void NavMeshController::SetSpeed(float speed) {
  if (_agent) _agent->speed = speed;
}

void NavMeshController::SetDestination(const Vector3& destination) {
  _destination = destination;
  RefreshDestination();
}

void NavMeshController::RefreshDestination() {
  if (_agent && _agent->isEnabled() && _agent->destination() != _destination)
    _agent->SetDestination(_destination);
}

void NavMeshController::SetPause(bool isPause) {
  if (!_isActive || !_agent) return;
  _journal(Format("NavMesh SetPause {0}", isPause));
  _agent->SetStopped(isPause);
  // `_priority` keeps the walking value during a pause, so that resuming can restore it.
  _agent->avoidancePriority = isPause ? PausePriority : _priority;
  if (!isPause) RefreshDestination();
}

void NavMeshController::IncPriority() {
  _priority = WalkPriority;
  if (_agent) _agent->avoidancePriority = _priority;
}

void NavMeshController::CheckPriority() {
  if (_priority == 0) IncPriority();
}

void NavMeshController::Update() {
  if (!_isActive || !_agent || !_agent->isWorking() || _agent->isStopped()) return;
  // The agent loses its path whenever its scene is hidden.
  if (!_agent->hasPath() && !_agent->isPathPending()) RefreshDestination();

  const Clock& clock = TheClock();
  // `_lastPosition` isn't updated during this second. The next check measures the distance from
  // where he got stuck, and avoidance comes back if he has got away.
  if (clock.time() - _startDisableCollisionsTime < DisableCollisionsDuration) return;
  Vector3 position = _agent->transform().position();
  // Stuck means less than a quarter of the way at DefaultSpeed: in a frame of 0.02 s, less than
  // 0.02 * 2.6 * 0.25 = 0.013.
  bool isStuck = Distance(position, _lastPosition) < clock.deltaTime() * DefaultSpeed * 0.25f;
  _agent->avoidance = isStuck ? Avoidance::none : Avoidance::high;
  if (isStuck) _startDisableCollisionsTime = clock.time();
  _lastPosition = position;
}

}  // namespace customers
