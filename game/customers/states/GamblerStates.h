#pragma once

#include "game/customers/bubbles/ICustomerBubbles.h"
#include "game/customers/statemachines/CustomerGamblerStateMachine.h"
#include "game/customers/walking/ShopFloor.h"

namespace customers {

// The gambler waits at the counter until the player taps him.
class GamblerDialogBubbleState final : public CustomerState<CustomerGamblerStateMachine> {
 public:
  GamblerDialogBubbleState(CustomerView& view, NextState* nextState)
      : CustomerState(view), _nextState(nextState) {}

 private:
  void OnEnter() override;
  void OnExit() override;
  void QuestBubbleClick() { ChangeTo(_nextState); }

  NextState* _nextState;
  Ref<ITappedBubble> _bubble;
};

// Shows a dialog with the gambler, until the player has read it.
class GamblerDialogState final : public CustomerState<CustomerGamblerStateMachine> {
 public:
  GamblerDialogState(CustomerView& view, std::string dialogId, NextState* nextState)
      : CustomerState(view), _dialogId(std::move(dialogId)), _nextState(nextState) {}
  void Update() override;

 private:
  void OnEnter() override;
  void OnExit() override;
  void OnDialogComplete();

  std::string _dialogId;
  NextState* _nextState;
  bool _isShown = false;
};

// The gambler goes to an arcade; if none is free or he can't get there, he leaves the shop.
class ChooseSlotMachineState final : public CustomerState<CustomerGamblerStateMachine> {
 public:
  static constexpr int32_t MaxTryCount = 1;
  explicit ChooseSlotMachineState(CustomerView& view) : CustomerState(view) {}
  void Update() override;

 private:
  void OnEnter() override;
  void OnExit() override;
  void Leave(const std::string& why);

  ShopFloor _floor = ShopFloor::OfShop();
  shop::MapItemOnGridPtr _currentTarget;
  int32_t _currentTry = 0;
};

// The server has decided in advance whether the gambler wins.
class InteractWithSlotMachineState final
    : public CustomerState<CustomerGamblerStateMachine, shop::MapItemOnGridPtr> {
 public:
  explicit InteractWithSlotMachineState(CustomerView& view) : CustomerState(view) {}
  void Update() override;

 private:
  void OnEnter(shop::MapItemOnGridPtr target) override;
  void OnExit() override;
  void Play();
  void ShowResult();

  ShopFloor _floor = ShopFloor::OfShop();
  shop::MapItemOnGridPtr _target;
  int32_t _updates = 0;
  bool _isWin = false;
};

}  // namespace customers
