/*
 * Moves a hero's figure through its checks and finally to the exit. An empty `_state` means that
 * the figure has nothing to do: UpdateLogic then starts the evacuation if one is ordered, or else
 * raises onIdle, whose listener gives the next order. StartMove asks the pathfinder for a path,
 * UpdateMove passes the answer to the path agent, and the agent's arrival sets `_pointReached`,
 * which starts the check or ends the evacuation. Animation flags can add to `_waitTime`, which
 * holds up both the logic and the movement.
 */
#include "game/dungeons/walking/DungeonAgentLogic.h"

#include "engine/motion/Animator.h"
#include "engine/motion/Poses.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons {

using enum DungeonAgentLogic::AgentState;

void DungeonCheckTargetView::SetBoolFlag(const std::string& flag, bool value) {
  if (const Ref<Animator> animator = object().GetInChildren<Animator>()) animator->SetBool(flag, value);
}

void DungeonCharacterView::SetBoolFlag(const std::string& flag, bool value) {
  CustomLog::LogDebug(Format("{0} : {1}", flag, value));
  DungeonCheckTargetView::SetBoolFlag(flag, value);
}

void DungeonCharacterView::SetDirection(const Vector3& direction) {
  // A purely vertical or zero direction leaves nothing to face, so the figure keeps its current
  // direction.
  if (const Vector3 level{direction.x, 0, direction.z}; level != Vector3()) transform().SetForward(level);
}

PerformingCheck::PerformingCheck(const Ref<PathPoint>& point, const DungeonCheckInformation& information)
    : point(point), success(information.success) {
  const auto found = std::ranges::find(point->checks, information.checkStat, &StatCheckPoint::stat);
  if (found != point->checks.end()) checkData = *found;
}

DungeonAgentLogic::DungeonAgentLogic(SceneObject& view) : _view(view.GetOrAdd<DungeonCharacterView>()) {
  _pathAgent.onPointReached.Add(this, &DungeonAgentLogic::OnPointPassed);
  // While a new request is pending, the figure still walks its old path. Arriving at the end of
  // that one must not count as reaching the new target.
  _pathAgent.onDestReached.Add(this, [this](const PathPoint&) { _pointReached = !_request; });
}

PathAgent& DungeonAgentLogic::CreateAgent(const Ref<DungeonPathfinder>& pathfinder) {
  _pathfinder = pathfinder;
  _pathAgent.SetGraph(pathfinder);
  return _pathAgent;
}

void DungeonAgentLogic::Spawn(const Ref<PathPoint>& point) {
  _view->SetPosition(point->position());
  // This also raises onPointReached, so the speed and the enter flags of the starting point apply
  // at once.
  _pathAgent.SetToPosition(point);
}

void DungeonAgentLogic::Clear() {
  onIdle.Clear();
  onStartCheck.Clear();
  onEndCheck.Clear();
  if (_view) _view->object().Destroy();
}

// ---- orders for the figure

void DungeonAgentLogic::SetCheck(const DungeonCheckInformation& check, const Ref<PathPoint>& point) {
  // An ignored order leaves `_state` as it is, so an idle figure raises onIdle again in the next
  // frame.
  if (!point || !_pathAgent.currentPoint() || (check.checkStat == Stats::none && _lastCheck)) return;
  _currentCheck.emplace(point, check);
  StartMove(MoveToCheck, point);
}

void DungeonAgentLogic::Evacuate(const Ref<PathPoint>& evacPoint) {
  _evacPoint = evacPoint;
  // Ends the waiting, so that the next UpdateLogic sees an empty state and starts to leave. In
  // other states the current order is finished first.
  if (_state == Idle) _state.reset();
}

void DungeonAgentLogic::Wait() {
  _state = Idle;
  HandleAnimationFlags(_finalIdleFlags, _view);
}

void DungeonAgentLogic::UpdateLogic(float deltaTime) {
  // Waiting comes before everything else, so a check's own time only runs afterwards: with 1 s of
  // waits from its enter flags and a `time` of 2 s, the check ends after about 3 s.
  if (_waitTime > 0) {
    _waitTime = std::max(_waitTime - deltaTime, 0.0f);
  } else if (!_state) {
    if (_evacPoint)
      StartMove(AgentState::Evacuate, _evacPoint);
    else
      ShootIdle();
  } else if (isMoving()) {
    UpdateMove();
  } else if (_state == PreformCheck && (_checkTime -= deltaTime) < 0) {
    FinishCheck();
  }
}

// ---- walking

void DungeonAgentLogic::StartMove(AgentState state, const Ref<PathPoint>& target) {
  _state = state;
  _request = nullptr;
  // A search from a point to itself gives an empty path, which counts as failed, so no request is
  // made in this case.
  _pointReached = _pathAgent.currentPoint() == target;
  if (_pointReached) return;
  _request = std::make_shared<PathFindingRequest>(PathFindingRequest{_pathAgent.currentPoint(), target});
  _pathfinder->QueueJob(_request);
}

void DungeonAgentLogic::UpdateMove() {
  if (_pointReached) {
    if (_state == MoveToCheck)
      StartCheck();
    else
      _state = Finish;
    return;
  }
  if (!_request || !_request->done) return;
  // Clearing `_request` lets the arrival at the end of this path count.
  const DungeonPath path = std::exchange(_request, nullptr)->GetResult();
  if (path.failed) return void(_state = Invalid);
  HandleAnimationFlags(_pathAgent.currentPoint()->onMoveOutFlags, _view);
  _pathAgent.SetPath(path.nodes);
}

void DungeonAgentLogic::OnPointPassed(const PathPoint& point) {
  if (point.speed > 0) _pathAgent.maxSpeed = point.speed;
  HandleAnimationFlags(point.onEnterFlags, _view);
}

void DungeonAgentLogic::FillMoveData(AgentMovementData& data, float deltaTime) {
  data.sourcePos = _view->position();
  // Here it is a length, not a speed: 2 units per second and a frame of 0.05 s give 0.1 units.
  data.maxSpeed = _pathAgent.maxSpeed * deltaTime;
  const Vector3 next = _pathAgent.GetNextPosition(deltaTime, data.sourcePos);
  data.position = MoveTowards(data.sourcePos, next, data.avoiding ? 2 * data.maxSpeed : data.maxSpeed);
  data.distPosition = _pathAgent.GetNextPathPointPosition(data.sourcePos);
  data.targetId = _pathAgent.GetNextWaypointId();
  data.pathId = _pathAgent.GetPathId();
  data.stop = !_pathAgent.atPath();
}

void DungeonAgentLogic::CommitMove(const AgentMovementData& data) {
  if (!isMoving() || _waitTime > 0) return;
  // A figure that was stopped keeps its old progress, so the next frame calculates the same
  // stretch again.
  if (!data.stop) _pathAgent.CommitMove();
  const Vector3 move = data.position - _view->position();
  _view->SetPosition(data.position);
  // Steps shorter than about 0.003 units don't turn the figure, as their direction means little.
  if (move.squaredLength() > 0.00001f) _view->SetDirection(move);
}

// ---- performing a skill check

void DungeonAgentLogic::StartCheck() {
  if (!_currentCheck || !_currentCheck->checkData) return void(_state = Invalid);
  // A copy, because a listener of onStartCheck may call SetCheck, which replaces `_currentCheck`.
  const PerformingCheck check = *_currentCheck;
  const StatCheckPoint& how = *check.checkData;
  _state = PreformCheck;
  _checkTime = how.time;
  // Must be set before the flags are handled: their conditions on the last check's result already
  // refer to this check.
  _lastCheck = check;
  _target = how.target ? how.target->GetOrAdd<DungeonCheckTargetView>() : nullptr;
  if (_target) _view->SetDirection(_target->transform().position() - _view->position());
  if (!how.hasNoMoreChecks.empty()) PushFinaleIdleFlags(how.hasNoMoreChecks);
  HandleAnimationFlags(how.onEnterTargetFlags, _target);
  HandleAnimationFlags(how.onEnterFlags, _view);
  onStartCheck.Raise(*this, check);
}

void DungeonAgentLogic::FinishCheck() {
  // The check and the state are cleared before onEndCheck is raised. If this happened later, it
  // would wipe out an order that a listener gives during the event.
  const PerformingCheck check = *std::exchange(_currentCheck, std::nullopt);
  _state.reset();
  HandleAnimationFlags(check.checkData->onExitFlags, _view);
  HandleAnimationFlags(check.checkData->onExitTargetFlags, _target);
  onEndCheck.Raise(*this, check);
}

void DungeonAgentLogic::HandleAnimationFlags(const Flags& flags, const Ref<DungeonCheckTargetView>& view) {
  for (const AnimatorFlags& flag : flags) {
    if (!view || !CheckCondition(flag.condition)) continue;
    if (!flag.name.empty()) view->SetBoolFlag(flag.name, flag.value);
    const Gesture* clip = Gesture::Find(Animator::Hash(flag.waitFromClip));
    // Waits add up: a flag with 0.5 s and a clip of 1.2 s, then one with 0.3 s and no clip, make 2
    // s. Flags that were skipped above add nothing.
    _waitTime += flag.waitFromValue + (clip ? clip->seconds : 0);
  }
}

bool DungeonAgentLogic::CheckCondition(AnimatorFlags::Condition condition) const {
  using enum AnimatorFlags::Condition;
  if (condition == None) return true;
  if (condition == HasMoreChecks) return _currentCheck.has_value();
  // Before the first check, neither success nor failure holds.
  return _lastCheck && _lastCheck->success == (condition == LastCheckSuccess);
}

}  // namespace dungeons
