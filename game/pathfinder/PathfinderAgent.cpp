/*
 * Moves a scene object toward the point that its path hands out, and turns it that way. Frame does
 * this in a fixed order: ask the path for a target, step toward it, ask again, then turn. A pause,
 * a stopped or finished path and navmesh control each end the frame before the step. From creation
 * to destruction the agent is registered with the service, which makes it wait through the path's
 * wait event.
 */
#include "game/pathfinder/PathfinderAgent.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "game/pathfinder/IPathfinderJournal.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/pathfinder/PathfinderHelpers.h"
#include "game/pathfinder/PathfinderSettings.h"
#include "game/shop/grid/MapArithmetic.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"

namespace pathfinder {

Ref<IPathfinderService> PathfinderAgent::pathfinderService() const { return _pathfinderService.instance(); }

void PathfinderAgent::Created() {
  _groundLevel = transform().position().y;
  _defaultSpeed = _speed = PathfinderSettings::Settings().AgentSpeed();
  // Kept so that Destroyed leaves the same service that was joined here, whatever
  // pathfinderService() returns by then.
  _registeredWith = pathfinderService();
  if (_registeredWith) _registeredWith->AddAgent(this);
}

void PathfinderAgent::Destroyed() {
  if (_journal.safeInstance()) Journal("Destroy agent");
  _lookAtTween.Kill();
  if (_registeredWith) _registeredWith->RemoveAgent(this);
}

std::string PathfinderAgent::gameObjectName() const { return object().name(); }
Vector3 PathfinderAgent::WorldPosition() const { return transform().position(); }
void PathfinderAgent::SetWorldPosition(const Vector3& position) { transform().SetPosition(position); }
std::string PathfinderAgent::ToString() const { return Format("isWaitAnimationEnded: {0}", _isPaused); }

void PathfinderAgent::Journal(std::string_view line) const {
  if (_journal) _journal->Log(gameObjectName(), line);
}

void PathfinderAgent::InitPath(PathPtr path) {
  // The old path may live on in other hands and would still report waits to this agent. Removing
  // first also keeps a path that is given twice connected only once.
  if (_path) _path->onWaitMovement().Remove(this, &PathfinderAgent::OnWait);
  _path = path;
  _isMoveThroughAgents = path->ignoreOtherAgents;
  path->onWaitMovement().Add(this, &PathfinderAgent::OnWait);
  // The returned point isn't needed. The call stores the position in the path, and finishes a path
  // without points, so completion listeners may run before InitPath returns.
  path->GetDestinationPoint(WorldPosition(), pathfinderService()->gridStartPosition());
}

void PathfinderAgent::Pause() {
  Journal("Pause agent");
  _isPaused = true;
  _currentDestinationPoint = WorldPosition();
}

void PathfinderAgent::Continue() {
  Journal("Continue agent");
  _isPaused = false;
}

void PathfinderAgent::SetNavmeshControl(bool enable) {
  _enableNavMeshControl = enable;
  if (_path) _path->SetNavMeshMoving(enable);
}

void PathfinderAgent::OnWait(bool isWait) {
  // Collision passes call SetWait even if nothing has changed. Only a change is passed on: true
  // for an agent that isn't paused, false for a paused one.
  if (isWait != _isPaused) onWaitMovement.Raise(isWait);
}

void PathfinderAgent::Frame() {
  // IsComplete may call listeners. They may give this agent another path, move the agent or destroy it.
  PathPtr path = _path;
  Ref<PathfinderAgent> self = this;
  if (_isPaused || !path || path->IsComplete() || path->isStop()) return;
  Ref<IPathfinderService> service = pathfinderService();
  if (!service) return;

  Vector3 from = WorldPosition(), gridStart = service->gridStartPosition();
  _currentDestinationPoint = path->GetDestinationPoint(from, gridStart);
  // A completion listener may have moved the agent. Then `from` is outdated, and a step from it
  // would undo that move.
  if (!self || _enableNavMeshControl || WorldPosition() != from) return;
  SetWorldPosition(MoveTowards(from, _currentDestinationPoint, _speed * TheClock().deltaTime()));

  Vector3 point = path->GetDestinationPoint(from, gridStart);
  if (!self || !service) return;
  // Looks one tile ahead of the position before the step, so the height below comes from the cell
  // that the agent is heading for.
  Vector3 ahead = from + (point - from).normalized() * shop::MapArithmetic::tileMultiplicator();
  _nextTilePosition = PathfinderHelpers::GetGridPosition(ahead, gridStart);
  point.y =
      _groundLevel + (service->InNavMeshControlZone(from) ? 0 : service->z_Map().ValueAt(_nextTilePosition));
  _currentDestinationPoint = point;
  if (point != from && !path->isWait && !path->IsComplete() && !path->isStop()) TurnTo(point);
}

void PathfinderAgent::TurnTo(const Vector3& point) {
  // Frame asks for the same point again and again. Without this test, each call would kill the
  // tween and start the turn anew.
  if (point == Vector3() || point == _lastRotationPosition) return;
  _lastRotationPosition = point;
  _lookAtTween.Kill();
  Vector3 way = point - WorldPosition();
  // Without the height, the agent turns only sideways and doesn't tilt. A zero vector has no
  // direction, so it starts no turn.
  way.y = 0;
  if (way != Vector3()) _lookAtTween = TweenRotate(this, Quaternion::Looking(way).euler(), 0.3f);
}

}  // namespace pathfinder
