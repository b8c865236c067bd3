#pragma once

#include <string>

#include "game/customers/walking/ShopFloor.h"
#include "game/pathfinder/Path.h"
#include "game/shop/MapPointers.h"
#include "libs/base/Enums.h"

namespace customers {

class CustomerView;

ENUM(StrategyState, int32_t, NotInit = 0, FailFindPath, InProcess, FailCompletePath, SuccessCompletePath)

// One walk to one cell beside a piece of furniture. Its owner looks at its state; it fails whenever any
// furniture is moved or put away. Once it is gone, answers to its search are dropped.
class MoveToPointStrategy : public Tracked {
 public:
  static constexpr double MaxTimeToFindPath = 2;
  MoveToPointStrategy(shop::MapItemOnGridPtr item, Vector2Int gridPosition, CustomerView& view,
                      const ShopFloor& floor);

  Event<const pathfinder::PathPtr&> onInitPath;

  StrategyState state() const { return _state; }
  const shop::MapItemOnGridPtr& target() const { return _target; }  // null once it was put away
  Vector2Int targetPosition() const { return _targetPosition; }

  // Also to try again.
  void TryPaveTheWay(bool ignoreAgents);
  void Update();
  std::string ToString() const;

 private:
  void OnFindPath(const pathfinder::PathPtr& path);
  void CompleteMoving(bool success);
  void OnMoveItem(const shop::MapItemWrapperPtr& item);
  void OnDeleteItem(const shop::MapItemWrapperPtr& item);

  CustomerView& _view;
  const ShopFloor& _floor;
  shop::MapItemOnGridPtr _target;
  Vector2Int _targetPosition;
  StrategyState _state = StrategyState::NotInit;
  Subscription _completion;
  double _startFindPath = 0;
};

}  // namespace customers
