#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/Vector2Int.h"
#include "libs/base/Event.h"

namespace pathfinder {

// One route of one walker. After the walker has reached its last point, or after FailPath, the next call of
// IsComplete finishes the path. That calls listeners, which may release the path. So hold a shared_ptr to the
// path during the call.
class Path {
 public:
  static constexpr float Delta = 0.1f;  // a point counts as reached at this distance

  std::vector<Vector3> pathPoints;       // where the route turns; empty once the path has finished
  std::vector<Vector2Int> allGridPoint;  // all cells of the route; empty once the path has finished
  Vector2Int destinationPoint;
  bool ignoreOtherAgents = false;
  int32_t PathPriority = 0;  // lower is older; older paths claim their cells first
  int32_t pointIndex = 0, lastGridPointIndex = 0;
  bool isCompleteSuccess = false;
  bool isNavmeshMoving = false;  // the navigation mesh moves the walker
  bool isWait = false;           // somebody is in the way

  // The argument is true when the walker has arrived. A detour shares this event with the path that it
  // replaces.
  Event<bool>& completeMovement() { return *_completeMovement; }
  // The argument is true when the walker has to wait, and false when he may walk on.
  Event<bool>& onWaitMovement() { return *_onWaitMovement; }

  // The call may finish the path.
  bool IsComplete();
  void FinalizePath(bool success);
  void FailPath() { _failPath = true; }
  // Returns where to walk now. The call moves on to the next point, and may finish the path.
  Vector3 GetDestinationPoint(const Vector3& realWorldPosition, const Vector3& gridStart);

  void SetWait(bool enableWait);
  bool isStop() const { return _isStop; }
  void Stop(bool isStop) { _isStop = isStop; }
  void SetNavMeshMoving(bool enable) { isNavmeshMoving = enable; }
  void SetNewCompleteMovementEvent(const Path& path) { _completeMovement = path._completeMovement; }

  // These only raise the events, in the next frame. The path's own state stays as it is.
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
