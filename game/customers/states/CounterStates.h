#pragma once

#include "game/customers/bubbles/ICustomerBubbles.h"
#include "game/customers/states/MovementStates.h"

// The states in which customers walk to the counter and make a deal there.
namespace customers {

class CustomersTransactionBubbles;
class ICustomerCounterLimitService;

// The customer walks to the counter. Whether the counter has a free place is checked only after he has
// arrived.
class CustomerMoveToCounterPointState final : public WalkingState<fsm::SceneObjectStateMachine> {
 public:
  // By default, the deal begins only if the customer reaches the counter and finds a free place. With
  // `ignoreCounterLimits`, the counter may be full. With `ignoreRadius`, he needn't even reach it.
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

// The customer waits with a bubble until the player makes or cancels the deal. If the player moves the
// counter, the customer walks to its new position, and the deal continues.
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
