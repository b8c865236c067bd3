#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/Vector2Int.h"
#include "libs/base/Event.h"

namespace pathfinder {

// The route of one walker. When he has reached the last point, or FailPath was called, the next call of
// IsComplete finishes the path and raises `completeMovement`. A listener may release the path, so whoever
// calls IsComplete must hold a shared_ptr to the path.
class Path {
 public:
  static constexpr float Delta = 0.1f;  // a walker at this distance from a point has reached it

  std::vector<Vector3> pathPoints;       // the route's ends and turns; empty once the path has finished
  std::vector<Vector2Int> allGridPoint;  // all cells of the route; empty once the path has finished
  Vector2Int destinationPoint;
  bool ignoreOtherAgents = false;
  int32_t PathPriority = 0;  // the path with the lowest number is the oldest, and claims its cells first
  int32_t pointIndex = 0, lastGridPointIndex = 0;
  bool isCompleteSuccess = false;
  bool isNavmeshMoving = false;  // the navigation mesh moves the walker
  bool isWait = false;           // the walker has to wait, because somebody is in his way

  // Raised when the path finishes: with true if the walker has arrived, with false if the path has failed. If
  // a detour replaces the path, the event's listeners stay connected.
  Event<bool>& completeMovement() { return *_completeMovement; }
  // Raised with true when the walker has to wait, and with false when he may walk on.
  Event<bool>& onWaitMovement() { return *_onWaitMovement; }

  // Finishes the path if it has failed, or if the walker has reached its last point. Returns whether the path
  // has finished.
  bool IsComplete();
  void FinalizePath(bool success);
  void FailPath() { _failPath = true; }
  // Returns the next point to which the walker has to go, or his position if he needn't walk. Finishes the
  // path if he has reached the last point.
  Vector3 GetDestinationPoint(const Vector3& realWorldPosition, const Vector3& gridStart);

  void SetWait(bool enableWait);
  bool isStop() const { return _isStop; }
  void Stop(bool isStop) { _isStop = isStop; }
  void SetNavMeshMoving(bool enable) { isNavmeshMoving = enable; }
  void SetNewCompleteMovementEvent(const Path& path) { _completeMovement = path._completeMovement; }

  // These two functions only raise an event, in the next frame. They don't change the path.
  void InvokeWaitMovementOnMainThread(bool result) const;
  void InvokeCompleteMovementOnMainThread(bool result) const;

  std::string ToString() const;

 private:
  using SharedEvent = std::shared_ptr<Event<bool>>;
  SharedEvent _completeMovement = std::make_shared<Event<bool>>();
  SharedEvent _onWaitMovement = std::make_shared<Event<bool>>();
  Vector3 _realWorldPosition;
  bool _failPath = false, _isStop = false;
  bool _check = false;  // whether the path has finished
};

using PathPtr = std::shared_ptr<Path>;

}  // namespace pathfinder
