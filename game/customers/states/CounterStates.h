#pragma once

#include "game/customers/bubbles/ICustomerBubbles.h"
#include "game/customers/states/MovementStates.h"

// The states in which customers walk to the counter and make a deal there.
namespace customers {

class CustomersTransactionBubbles;
class ICustomerCounterLimitService;

// The customer walks to the counter. Only when he has arrived, the state checks whether there is a free
// place.
class CustomerMoveToCounterPointState final : public WalkingState<fsm::SceneObjectStateMachine> {
 public:
  // With `ignoreRadius` the deal begins wherever the walk ends, even if the counter is full. With
  // `ignoreCounterLimits` the customer must reach the counter, but it may be full.
  CustomerMoveToCounterPointState(CustomerView& view, NextState* onSuccessState, NextState* onFailState,
                                  bool ignoreRadius = false, bool ignoreCounterLimits = false,
                                  const ShopFloor& floor = ShopFloor::OfShop())
      : WalkingState(view, floor),
        _onSuccessState(onSuccessState),
        _onFailState(onFailState),
        _ignoreRadius(ignoreRadius),
        _ignoreCounterLimits(ignoreCounterLimits) {}

 private:
  void OnEnter() override;
  void PathCompleted(bool pathSuccess) override;

  NextState *_onSuccessState, *_onFailState;
  bool _ignoreRadius, _ignoreCounterLimits;
};

// The customer waits with a bubble until the player makes or cancels the deal. If the counter is moved, the
// customer follows it and keeps his deal and his place.
class InteractWithCounterState final : public WalkingState<fsm::SceneObjectStateMachine> {
 public:
  InteractWithCounterState(CustomerView& view, NextState* onSuccess, NextState* onFail)
      : WalkingState(view, ShopFloor::OfShop()), _onSuccessState(onSuccess), _onFailState(onFail) {}
  InteractWithCounterState(CustomerView& view, NextState* nextState)
      : InteractWithCounterState(view, nextState, nextState) {}

  // Called by the counter's window after the end of the deal.
  void OnConfirm();
  void OnCancel();

 private:
  void OnEnter() override;
  void OnExit() override;
  void PathCompleted(bool success) override;
  void ShowWindow(bool userNotDirectlyClickOnBubble);

  NextState *_onSuccessState, *_onFailState;
  Ref<ITradeBubble> _bubble;
  bool _holdsPlace = false;
  Subscription _furniture;
  LazyInjection<CustomersTransactionBubbles> _bubbles;
  LazyInjection<ICustomerCounterLimitService> _counterLimit;
};

}  // namespace customers
