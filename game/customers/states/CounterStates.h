#pragma once

#include "game/customers/bubbles/ICustomerBubbles.h"
#include "game/customers/states/MovementStates.h"

// How customers of all kinds get to the counter, and deal there.
namespace customers {

class CustomersTransactionBubbles;
class ICustomerCounterLimitService;

// The customer goes to the counter, and finds out only there whether there is room for him.
class CustomerMoveToCounterPointState final : public WalkingState<fsm::SceneObjectStateMachine> {
 public:
  // With `ignoreRadius` he deals from wherever his walk ends, even if there is no room.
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

// The customer waits under a bubble until the player makes the deal or calls it off. When the counter is
// moved the customer follows it, and keeps his deal and his place.
class InteractWithCounterState final : public WalkingState<fsm::SceneObjectStateMachine> {
 public:
  InteractWithCounterState(CustomerView& view, NextState* onSuccess, NextState* onFail)
      : WalkingState(view, ShopFloor::OfShop()), _onSuccessState(onSuccess), _onFailState(onFail) {}
  InteractWithCounterState(CustomerView& view, NextState* nextState)
      : InteractWithCounterState(view, nextState, nextState) {}

  // For the counter's window, once the deal is resolved.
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
