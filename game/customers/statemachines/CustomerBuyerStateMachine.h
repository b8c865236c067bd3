#pragma once

#include "game/customers/statemachines/VisitorStateMachine.h"

namespace customers {

class BuyerCustomerModel;

// A buyer's visit. Again and again he rolls whether to look at something, to ask at the counter or to go;
// each look costs stamina. With something in hand he goes to the counter, and when that is full he may take
// heart once more.
class CustomerBuyerStateMachine : public VisitorStateMachine {
 public:
  struct States {
    NextState* idleState = nullptr;
    NextState* rollBehaviour = nullptr;
    NextStateWithItem* rollNewTarget = nullptr;  // with the piece that the buyer failed to reach, or null
    NextState* moveToShopState = nullptr;
    NextStateWithItem *moveState = nullptr, *dialogState = nullptr, *interactionState = nullptr;
    NextState *moveToCounter = nullptr, *renewEnergyState = nullptr;
    NextState *leaveShopState = nullptr, *likeState = nullptr;
  };

  CustomerBuyerStateMachine(CustomerView& view, const Vector3& leavePoint);

  States states;
  void Start() override;

 protected:
  // For derived classes that make their own states.
  explicit CustomerBuyerStateMachine(CustomerView& view) : VisitorStateMachine(view) {}
};

// The model of a buyer's figure. Raises an error when the customer is of another kind.
BuyerCustomerModel& BuyerOf(const CustomerView& view);

}  // namespace customers
