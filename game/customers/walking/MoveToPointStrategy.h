#pragma once

#include "game/customers/walking/ShopFloor.h"
#include "game/pathfinder/Path.h"
#include "libs/base/Enums.h"

namespace customers {

class CustomerView;

ENUM(StrategyState, int32_t, NotInit = 0, FailFindPath, InProcess, FailCompletePath, SuccessCompletePath)

// A walk to one cell of the shop. If this object is destroyed, the results of its searches are ignored.
class MoveToPointStrategy : public Tracked {
 public:
  static constexpr double MaxTimeToFindPath = 2;
  MoveToPointStrategy(Vector2Int gridPosition, CustomerView& view, const ShopFloor& floor)
      : _view(view), _floor(floor), _targetPosition(gridPosition) {}

  Event<const pathfinder::PathPtr&> onInitPath;

  StrategyState state() const { return _state; }

  // Searches for a path, with `ignoreAgents` also through other customers, and starts the walk. Can be called
  // again after a failure.
  void TryPaveTheWay(bool ignoreAgents);
  // Whether the walk has ended, successfully or not. A coroutine can wait for this with `co_yield strategy`.
  bool ready();

 private:
  void OnFindPath(const pathfinder::PathPtr& path);
  void CompleteMoving(bool success);

  CustomerView& _view;
  const ShopFloor& _floor;
  Vector2Int _targetPosition;
  StrategyState _state = StrategyState::NotInit;
  Subscription _completion;
  double _startFindPath = 0;
};

}  // namespace customers
