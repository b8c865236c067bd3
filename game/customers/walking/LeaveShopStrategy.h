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

// Moves a customer to a point, usually on the street. If there is no path, the search is repeated every
// second. After several tries it ignores the furniture, and in the end the customer gives up.
class LeaveShopStrategy : public Tracked {
 public:
  // The counts say how often a failed search is repeated: around the furniture, and then through it. With
  // `useNavmesh`, the customer uses the navigation mesh on the street.
  LeaveShopStrategy(Ref<CustomerView> view, bool useNavmesh, int32_t tryCount, int32_t ignoreDecorTryCount,
                    Ref<pathfinder::IPathfinderService> pathfinder);

  Event<bool> pathFounded;  // whether a path was found; always true on the street
  // Raised after each attempt: whether the customer has arrived. If not, he tries again, unless
  // `isCompleted`.
  Event<bool> movingCompleted;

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
  std::optional<bool> _arrival;  // set after a walk: whether the customer has arrived
  Subscription _completion;
};

}  // namespace customers
