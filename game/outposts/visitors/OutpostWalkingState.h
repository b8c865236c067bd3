#pragma once

#include <functional>

#include "game/outposts/visitors/OutpostCustomerStateMachine.h"

namespace outposts {

// A state in which a visitor asks for ways over the grid, and walks them. It hears only of the last that it
// has asked for, and of none once it was left.
class OutpostWalkingState : public customers::CustomerState<OutpostCustomerStateMachine> {
 protected:
  // Whether furniture that comes or moves makes him look for another way.
  enum class Furniture { minded, ignored };

  OutpostWalkingState(customers::CustomerView& view, customers::ShopFloor floor, Furniture furniture);

  virtual void Begin() = 0;

  // From where he stands.
  void AskPath(Vector2Int destination, bool ignoreAgents,
               std::function<void(const pathfinder::PathPtr&)> onFound, std::function<void()> onFail);
  void Walk(const pathfinder::PathPtr& path, std::function<void(bool success)> onDone);
  // He stops, and forgets what he has asked for.
  void Abandon();
  bool needRecalculate() const { return _needRecalculate; }

  bool isOnStreet() const;
  Vector2Int cell() const;
  // Along the street to the entrance; and whether he has just left the street there.
  void HeadForEntrance();
  bool StepOffStreet();
  // He shows that he can't get to the counter.
  void Resent(const shop::MapItemOnGrid& counter);

  customers::ShopFloor _floor;

 private:
  void OnEnter() final;
  void OnExit() final { ++_walk; }
  void OnFurnitureChanged(const shop::MapItemWrapperPtr&);

  uint32_t _walk = 0;
  bool _needRecalculate = false;
};

}  // namespace outposts
