#pragma once

#include <memory>

#include "game/customers/statemachines/CustomerBuyerStateMachine.h"
#include "game/customers/walking/CustomerInterestPointHolder.h"

// The states in which a buyer decides what to do next.
namespace customers {

// Decides whether to look around, to ask for an item at the counter, or to leave. A buyer can leave only
// after he has used some stamina.
class RollBehaviourState : public CustomerState<CustomerBuyerStateMachine> {
 public:
  MEMBER_ENUM(BehaviourType, int32_t, InspectingStore = 0, DirectTrade, LeaveStore)
  explicit RollBehaviourState(CustomerView& view) : CustomerState(view) {}
  void Update() override;

 protected:
  struct Weights {
    int32_t directTrade = 0, inspect = 0, leave = 0;
  };
  // The weights of the buyer's possible decisions. Called once.
  virtual Weights InitRollers() const;
  virtual void DirectTradeBehaviour();
  void OnEnter() override;

 private:
  std::optional<Weights> _weights;
  BehaviourType _behaviour = BehaviourType::InspectingStore;
};

// Decides which furniture to look at next. Furniture that the buyer couldn't reach also costs him stamina.
class CustomerRollNewTarget : public CustomerState<CustomerBuyerStateMachine, shop::MapItemOnGridPtr> {
 public:
  CustomerRollNewTarget(CustomerView& view, std::shared_ptr<CustomerInterestPointHolder> interestPointHolder,
                        ShopFloor floor = ShopFloor::OfShop())
      : CustomerState(view), _interests(std::move(interestPointHolder)), _floor(std::move(floor)) {}
  void Update() override;

 protected:
  virtual void OnNothingToSee();
  virtual void Complain(const shop::MapItemOnGrid& unreachable);

  std::shared_ptr<CustomerInterestPointHolder> _interests;
  ShopFloor _floor;

 private:
  void OnEnter(shop::MapItemOnGridPtr unreachable) override;
  bool GetOver(const shop::MapItemOnGrid& unreachable, const shop::MapItemList& items);
  void Leave(const std::string& why);

  shop::MapItemOnGridPtr _currentTarget;
  int32_t _tryCount = 0;
};

// Entered if the counter is full or can't be reached. If the buyer can restore his stamina once more, he puts
// his item back and looks around again.
class CustomerTryToRenewEnergyState final : public CustomerState<CustomerBuyerStateMachine> {
 public:
  CustomerTryToRenewEnergyState(CustomerView& view, NextState* onRenewEnergyFailedState)
      : CustomerState(view), _onFailedState(onRenewEnergyFailedState) {}

 private:
  void OnEnter() override;

  NextState* _onFailedState;
};

}  // namespace customers
