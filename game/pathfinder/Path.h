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
  static constexpr float Delta = 0.1f;  // a point at this distance counts as reached

  std::vector<Vector3> pathPoints;       // the route's ends and turns; empty once the path has finished
  std::vector<Vector2Int> allGridPoint;  // all cells of the route; empty once the path has finished
  Vector2Int destinationPoint;
  bool ignoreOtherAgents = false;
  int32_t PathPriority = 0;  // the lowest is the oldest, and claims its cells first
  int32_t pointIndex = 0, lastGridPointIndex = 0;
  bool isCompleteSuccess = false;
  bool isNavmeshMoving = false;  // the navigation mesh moves the walker
  bool isWait = false;           // somebody is in the walker's way

  // Raised with whether the walker has arrived. If a detour replaces the path, the listeners stay connected.
  Event<bool>& completeMovement() { return *_completeMovement; }
  // Raised with true when the walker has to wait, and with false when he may walk on.
  Event<bool>& onWaitMovement() { return *_onWaitMovement; }

  // Whether the path has finished. Finishes it if it has failed or its end is reached.
  bool IsComplete();
  void FinalizePath(bool success);
  void FailPath() { _failPath = true; }
  // Returns the point to which the walker has to go now. Finishes the path if he has reached the last one.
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
