#pragma once

#include <memory>

#include "engine/Math.h"
#include "game/pathfinder/Path.h"

namespace core {
class ICoroutineState;
}
namespace base {
class Routine;
}
namespace pathfinder {
class IPathfinderService;
}

namespace customers {

class CustomerView;

// Brings somebody to a point, as a rule on the street. While he finds no way he tries again every second, in
// the end right through the furniture, and at last gives up.
class LeaveShopStrategy : public Tracked {
 public:
  // He searches once more than each count says.
  LeaveShopStrategy(Ref<CustomerView> view, bool useNavmesh, int32_t tryCount, int32_t ignoreDecorTryCount,
                    Ref<pathfinder::IPathfinderService> pathfinder);
  ~LeaveShopStrategy();

  Event<bool> pathFounded;      // a search has ended
  Event<bool> movingCompleted;  // a walk has; after false he goes on trying unless `isCompleted`

  const Vector3& target() const { return _target; }
  void SetDestination(const Vector3& destination) { _target = destination; }
  bool isCompleted() const { return _isCompleted; }  // arrived, given up or stopped

  void Start();
  void Update();  // needed only with `useNavmesh`
  void Stop();
  void Clear();

 private:
  MEMBER_ENUM(PathState, int32_t, Finding = 0, FindingIgnoreDecor, PathIgnoreDecor, PathFound, NavMesh)

  void Search(bool ignoreDecor);
  void OnPath(const pathfinder::PathPtr& path, bool ignoreDecor);
  void OnNoPath(bool ignoreDecor);
  void OnCompleteMoving(bool success);
  void ScheduleRetry();
  static Routine Retry(Ref<LeaveShopStrategy> self);
  void Recalculate();
  void TakeStreet();
  void Finish(bool success);

  Ref<CustomerView> _view;
  Ref<pathfinder::IPathfinderService> _pathfinder;
  bool _useNavmesh;
  int32_t _tryCount, _ignoreDecorTryCount;

  Vector3 _target;
  PathState _pathState = PathState::Finding;
  int32_t _failedCount = 0, _ignoreDecorFailedCount = 0;
  uint32_t _walk = 0;  // counts them: answers for an earlier one are dropped
  bool _isCompleted = false;
  std::shared_ptr<ICoroutineState> _retry;
  Subscription _completion;
};

}  // namespace customers
