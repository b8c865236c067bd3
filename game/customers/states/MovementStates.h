#pragma once

#include "game/customers/states/CustomerState.h"
#include "game/customers/walking/CustomerMoveToPointBehavior.h"
#include "game/customers/walking/LeaveShopStrategy.h"

// The states in which customers wait, enter the shop, walk and leave.
namespace customers {

class CustomerIdleState final : public CustomerState<> {
 public:
  CustomerIdleState(CustomerView& view, double timeout, NextState* onSuccessState)
      : CustomerState(view), _timeout(timeout), _onSuccessState(onSuccessState) {}
  void Update() override;

 private:
  void OnEnter() override { _end.In(_timeout); }

  double _timeout;
  NextState* _onSuccessState;
  Deadline _end;
};

// The customer walks from the street into the shop.
class CustomerMoveToShopState final : public CustomerState<> {
 public:
  CustomerMoveToShopState(CustomerView& view, fsm::IState* nextState, ShopFloor floor = ShopFloor::OfShop())
      : CustomerState(view), _nextState(nextState), _floor(std::move(floor)) {}
  void Update() override;

 private:
  void OnEnter() override;
  void OnExit() override;
  void Arrive();

  fsm::IState* _nextState;
  ShopFloor _floor;
};

// A state in which the customer walks to a piece of furniture.
template <class Machine, class... Params>
class WalkingState : public CustomerState<Machine, Params...> {
 public:
  void Update() override { _behavior.Update(); }

 protected:
  WalkingState(CustomerView& view, const ShopFloor& floor)
      : CustomerState<Machine, Params...>(view), _floor(floor), _behavior(view, floor) {
    _behavior.onFireEvent.Add(this, [this](FsmEvent event) { this->FireEvent(event); });
    _behavior.onCompleted.Add(this, [this](bool success) { PathCompleted(success); });
  }

  void WalkTo(shop::MapItemOnGridPtr item) {
    this->_view.Journal("Enter state " + this->ToString());
    _mapItem = std::move(item);
    _behavior.OnEnter(_mapItem);
  }
  virtual void PathCompleted(bool success) = 0;
  void OnExit() override {
    _behavior.OnExit();
    this->_view.Journal("Exit state " + this->ToString());
  }

  ShopFloor _floor;
  CustomerMoveToPointBehavior _behavior;
  shop::MapItemOnGridPtr _mapItem;
};

// The customer walks to a piece of furniture, which is passed to the next state if that takes one.
class CustomerMoveToNearestPointState final
    : public WalkingState<fsm::SceneObjectStateMachine, shop::MapItemOnGridPtr> {
 public:
  CustomerMoveToNearestPointState(CustomerView& view, fsm::IState* onSuccessState, fsm::IState* onFailState,
                                  const ShopFloor& floor = ShopFloor::OfShop())
      : WalkingState(view, floor), _onSuccessState(onSuccessState), _onFailState(onFailState) {}

 private:
  void OnEnter(shop::MapItemOnGridPtr item) override { WalkTo(std::move(item)); }
  void PathCompleted(bool success) override {
    ChangeWith(success ? _onSuccessState : _onFailState, _mapItem);
  }

  fsm::IState *_onSuccessState, *_onFailState;
};

// Reports to the server that the customer leaves, and lets him walk to the end of the street. His figure is
// removed there or, if he finds no path, where he stands.
class LeaveShopState : public CustomerState<> {
 public:
  static constexpr int32_t PathTryCount = 15, IgnoreDecorTryCount = 3;
  LeaveShopState(CustomerView& view, const Vector3& leavePoint, ShopFloor floor = ShopFloor::OfShop());
  void Update() override { _leaveStrategy.Update(); }

 protected:
  void OnEnter() override;
  void OnExit() override;

  ShopFloor _floor;

 private:
  void OnPathFounded(bool found);
  void OnMovingCompleted(bool success);

  LeaveShopStrategy _leaveStrategy;
};

}  // namespace customers
