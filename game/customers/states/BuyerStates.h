#pragma once

#include <memory>

#include "game/customers/services/ICustomersDialogService.h"
#include "game/customers/statemachines/CustomerBuyerStateMachine.h"
#include "game/customers/states/MovementStates.h"
#include "game/customers/walking/CustomerInterestPointHolder.h"

// The states in which a buyer walks, chats, looks at furniture or leaves.
namespace customers {

// The buyer walks to a piece of furniture. On the way he may stop to chat with another customer.
class BuyerMoveToPointState final : public WalkingState<CustomerBuyerStateMachine, shop::MapItemOnGridPtr> {
 public:
  explicit BuyerMoveToPointState(CustomerView& view, const ShopFloor& floor = ShopFloor::OfShop())
      : WalkingState(view, floor) {}
  void Update() override;

 private:
  void OnEnter(shop::MapItemOnGridPtr target) override;
  void OnExit() override;
  void PathCompleted(bool success) override;
  void OnInviteReceived(const std::string& id);
  void StartDialog();

  Deadline _dialogCheck;
};

// The buyer chats with another customer. Afterwards he continues his walk.
class CustomerDialogState final : public CustomerState<CustomerBuyerStateMachine, shop::MapItemOnGridPtr> {
 public:
  explicit CustomerDialogState(CustomerView& view, const ShopFloor& floor = ShopFloor::OfShop())
      : CustomerState(view), _dialogService(floor.dialogs) {}
  void Update() override;

 private:
  void OnEnter(shop::MapItemOnGridPtr target) override;
  void OnExit() override;
  void OnDialogAnimationReady(const std::string& customer1, const std::string& customer2);
  void OnCustomerAnimationReady(FsmEvent event);
  void GoOn();

  Ref<ICustomersDialogService> _dialogService;
  shop::MapItemOnGridPtr _currentTarget;
  DialogInfo _dialogInfo;
  bool _hasBegun = false;
};

// The buyer looks at a piece of furniture. Decor gives the player energy. From a showcase, the buyer may
// choose an item.
class CustomerInteractionState : public CustomerState<CustomerBuyerStateMachine, shop::MapItemOnGridPtr> {
 public:
  CustomerInteractionState(CustomerView& view,
                           std::shared_ptr<CustomerInterestPointHolder> interestPointHolder,
                           ShopFloor floor = ShopFloor::OfShop())
      : CustomerState(view), _interests(std::move(interestPointHolder)), _floor(std::move(floor)) {}
  void Update() override;

 protected:
  virtual FsmEvent DecorInteractionEventType() const { return FsmEvent::DecorInteraction; }
  void OnEnter(shop::MapItemOnGridPtr target) override;
  void OnExit() override;

 private:
  void AdmireDecor();
  void SearchShowcase();

  std::shared_ptr<CustomerInterestPointHolder> _interests;
  ShopFloor _floor;
  shop::MapItemOnGridPtr _target;
  bool _isInspecting = false;
};

// The buyer leaves. On the street he may stop once, to show that he liked the shop.
class BuyerLeaveShopState final : public LeaveShopState {
 public:
  using LeaveShopState::LeaveShopState;
  void Update() override;

 private:
  void OnEnter() override;
  bool IsFarEnough() const;

  Deadline _likeCheck;
  bool _isLikeStateFinished = false;
};

// The customer shows that he liked the shop, until the player taps his bubble or some seconds have passed.
class CustomerLikeState final : public CustomerState<CustomerBuyerStateMachine> {
 public:
  explicit CustomerLikeState(CustomerView& view) : CustomerState(view) {}
  void Update() override;

 private:
  void OnEnter() override;
  void OnExit() override;
  void OnCustomerBubbleClicked();
  void OnCustomerAnimationReady(FsmEvent event);

  Deadline _patience;
};

}  // namespace customers
