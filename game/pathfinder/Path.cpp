/*
 * Hands out a route point by point. GetDestinationPoint returns the current entry of `pathPoints`
 * and advances `pointIndex` once the walker is within `Delta` of it. IsComplete turns the end of
 * the list, or the flag set by FailPath, into a single FinalizePath, which empties the lists and
 * raises the completion event.
 */
#include "game/pathfinder/Path.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "core/loop/IHomeThreadHelper.h"
#include "game/pathfinder/PathfinderHelpers.h"
#include "libs/base/Text.h"

namespace pathfinder {
namespace {

void RaiseLater(std::shared_ptr<Event<bool>> event, bool result) {
  // The queued call holds its own share of the event, so the path may be released before it runs.
  LazyInjection<IHomeThreadHelper>()->Execute([event = std::move(event), result] { event->Raise(result); });
}

}  // namespace

bool Path::IsComplete() {
  // A path without points is complete at once, and successfully so unless FailPath was called. A
  // failure counts even if points remain.
  if (!_failPath && size_t(pointIndex) < pathPoints.size()) return false;
  FinalizePath(!_failPath);
  return true;
}

void Path::FinalizePath(bool success) {
  // Set before the event is raised, so a listener that calls IsComplete doesn't raise it again.
  if (std::exchange(_check, true)) return;
  isCompleteSuccess = success;
  pathPoints.clear();
  allGridPoint.clear();
  pointIndex = 0;
  _completeMovement->Raise(success);
}

Vector3 Path::GetDestinationPoint(const Vector3& realWorldPosition, const Vector3&) {
  _realWorldPosition = realWorldPosition;
  if (_isStop || isNavmeshMoving) return realWorldPosition;
  Vector3 ground{realWorldPosition.x, 0, realWorldPosition.z};
  if (IsComplete()) return ground;
  // A waiting walker never passes a point, not even the last one, so a path can't be completed
  // here during a wait.
  if (!isWait && Distance(ground, pathPoints[size_t(pointIndex)]) <= Delta) {
    ++pointIndex;
    if (IsComplete()) return ground;
  }
  return pathPoints[size_t(pointIndex)];
}

void Path::SetWait(bool enableWait) {
  isWait = enableWait;
  InvokeWaitMovementOnMainThread(enableWait);
}

void Path::InvokeWaitMovementOnMainThread(bool result) const { RaiseLater(_onWaitMovement, result); }
void Path::InvokeCompleteMovementOnMainThread(bool result) const { RaiseLater(_completeMovement, result); }

std::string Path::ToString() const {
  Vector2Int current = PathfinderHelpers::GetGridPosition(_realWorldPosition, Vector3());
  auto found = std::ranges::find(allGridPoint, current);
  // If the walker has left the route, the index found by the last collision pass is used instead.
  size_t index =
      found != allGridPoint.end() ? size_t(found - allGridPoint.begin()) : size_t(lastGridPointIndex);
  Vector2Int next =
      allGridPoint.empty() ? current : allGridPoint[std::min(index + 1, allGridPoint.size() - 1)];
  return Format(
      "PathPriority: {0} \nDestinationPoint: {1} \nCurrentGridPoint: {2} \nNextGridPoint: {3} \n"
      "RealWorldPosition: ({4:F2}, {5:F2}, {6:F2}) \nCurrentPointIndex: {7}/{8} \nisWait: {9} \nisStop: {10} "
      "\n"
      "isFailPath: {11} \nisCompleteSuccess: {12}",
      PathPriority, destinationPoint, current, next, _realWorldPosition.x, _realWorldPosition.y,
      _realWorldPosition.z, index, allGridPoint.size(), isWait, _isStop, _failPath, isCompleteSuccess);
}

}  // namespace pathfinder
