#pragma once

#include <memory>
#include <optional>

#include "engine/Math.h"
#include "game/pathfinder/Path.h"
#include "libs/base/Routine.h"

namespace core {
template <class T>
class Future;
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
  // The customer searches one time more than each count says. With `useNavmesh` he leaves the grid at the
  // street.
  LeaveShopStrategy(Ref<CustomerView> view, bool useNavmesh, int32_t tryCount, int32_t ignoreDecorTryCount,
                    Ref<pathfinder::IPathfinderService> pathfinder);

  Event<bool> pathFounded;      // a search has ended: whether it found a path
  Event<bool> movingCompleted;  // a walk has ended; after false he goes on trying unless `isCompleted`

  void SetDestination(const Vector3& destination) { _target = destination; }
  bool isCompleted() const { return !_way; }  // arrived, given up or stopped

  void Start();
  void Update();
  void Stop();

 private:
  Routine Leave();
  std::shared_ptr<Future<pathfinder::PathPtr>> Search(bool ignoreDecor);
  void SetOut(const pathfinder::PathPtr& path);
  void TakeStreet();
  bool isOnStreet() const;

  Ref<CustomerView> _view;
  Ref<pathfinder::IPathfinderService> _pathfinder;
  bool _useNavmesh;
  int32_t _tryCount, _ignoreDecorTryCount;

  Vector3 _target;
  std::optional<Routine> _way;
  bool _isWalking = false;
  std::optional<bool> _arrival;  // how his walk has ended, until Update tells of it
  Subscription _completion;
};

}  // namespace customers
