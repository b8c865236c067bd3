#pragma once

#include <vector>

#include "game/outposts/visitors/OutpostWalkingState.h"
#include "game/outposts/visitors/WallStopwatch.h"

// States of an outpost's visitor that have to do with the counter.
namespace outposts {

// Finds out whether any cell beside the counter can be reached from the entrance. Ignores people who stand in
// the way.
class OutpostCounterChecker final : public Tracked {
 public:
  explicit OutpostCounterChecker(customers::ShopFloor floor) : _floor(std::move(floor)) {}

  Event<bool /*blocked*/> onCheckFinished;  // raised once, maybe before Start returns

  void Start();

 private:
  void TryNext();

  customers::ShopFloor _floor;
  Vector2Int _entrance;
  std::vector<Vector2Int> _actionPoints;
};

// The visitor goes to any cell beside the counter that he can reach.
class OutpostMoveToCounterState final : public OutpostWalkingState {
 public:
  OutpostMoveToCounterState(customers::CustomerView& view, customers::ShopFloor floor,
                            customers::NextState* succesState, customers::NextState* failState);

 private:
  std::vector<Vector2Int> ChooseCells() override;
  void OnWalked(customers::StrategyState end) override;
  void OnFurnitureChanged(const shop::MapItemWrapperPtr&);

  customers::NextState *_succesState, *_failState;
};

class OutpostStayAtCounter final : public customers::CustomerState<OutpostCustomerStateMachine> {
 public:
  static constexpr double WaitDuration = 3;

  OutpostStayAtCounter(customers::CustomerView& view, customers::ShopFloor floor)
      : CustomerState(view), _floor(std::move(floor)) {}

  void Update() override;

 private:
  void OnEnter() override;

  customers::ShopFloor _floor;
  WallStopwatch _stay;
};

// The counter is blocked: the visitor gets as near as he can, shows his anger, and leaves.
class MoveCloserToResentState final : public OutpostWalkingState {
 public:
  static constexpr int32_t MaxResentRadius = 20;
  static constexpr float MinDirLineEffect = 5, MaxDirLineEffect = 30;

  // Puts the best cells last: those near the counter, and near the straight line from the visitor to the
  // counter.
  struct DistanceToCounterDescentingComparer {
    Vector2 counter, customerGridPos;
    // How much a cell's distance from the line between visitor and counter counts.
    float randomCoeff = MinDirLineEffect;

    bool operator()(Vector2Int a, Vector2Int b) const { return ValueOf(a) > ValueOf(b); }
    float ValueOf(Vector2Int cell) const;
    float DistToDirLine(Vector2 position) const;
  };

  using OutpostWalkingState::OutpostWalkingState;

 private:
  std::vector<Vector2Int> ChooseCells() override;
  bool pushesThrough() const override { return true; }
  void OnWalked(customers::StrategyState end) override;
};

}  // namespace outposts
