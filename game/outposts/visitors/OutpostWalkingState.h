#pragma once

#include <optional>
#include <vector>

#include "game/customers/walking/MoveToPointStrategy.h"
#include "game/outposts/visitors/OutpostCustomerStateMachine.h"
#include "libs/base/Routine.h"

namespace outposts {

// A visitor walks to the counter, or towards it. He follows the street to the entrance. From there, he goes
// to the first cell that he can reach.
class OutpostWalkingState : public customers::CustomerState<OutpostCustomerStateMachine> {
 public:
  OutpostWalkingState(customers::CustomerView& view, customers::ShopFloor floor)
      : CustomerState(view), _floor(std::move(floor)) {}
  void Update() final;

 protected:
  virtual std::vector<Vector2Int> ChooseCells() = 0;    // the visitor tries the last cell first
  virtual bool pushesThrough() const { return false; }  // whether he may walk through people
  // Called when the visitor has arrived or given up. `end` is the result for the last cell that he tried, or
  // NotInit if ChooseCells has returned none.
  virtual void OnWalked(customers::StrategyState end) = 0;

  bool isOnGrid() const { return _walk.has_value(); }
  void SetOut() { _way = Walk(); }  // starts to walk from where the visitor is now
  // Shows that the visitor is angry, because he can't get to the counter.
  void Resent();

  customers::ShopFloor _floor;
  shop::MapItemOnGridPtr _counter;

 private:
  void OnEnter() final { SetOut(); }
  void OnExit() final;
  Routine Walk();
  bool isOnStreet() const;

  Routine _way;
  std::optional<customers::MoveToPointStrategy> _walk;
};

}  // namespace outposts
