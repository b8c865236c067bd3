#pragma once

#include "game/customers/statemachines/VisitorStateMachine.h"

namespace customers {

class BuyerCustomerModel;

// A buyer's visit. He decides at random, again and again, whether to look at furniture, ask for an item at
// the counter, or leave. Each look costs stamina. With an item, he goes to the counter. If it is full, he may
// get new stamina and look around again.
class CustomerBuyerStateMachine : public VisitorStateMachine {
 public:
  struct States {
    NextState* idleState = nullptr;
    NextState* rollBehaviour = nullptr;
    NextStateWithItem* rollNewTarget = nullptr;  // gets the furniture that the buyer couldn't reach, or null
    NextState* moveToShopState = nullptr;
    NextStateWithItem *moveState = nullptr, *dialogState = nullptr, *interactionState = nullptr;
    NextState *moveToCounter = nullptr, *renewEnergyState = nullptr;
    NextState *leaveShopState = nullptr, *likeState = nullptr;
  };

  CustomerBuyerStateMachine(CustomerView& view, const Vector3& leavePoint);

  States states;
  void Start() override;

 protected:
  // For derived classes that create their own states.
  explicit CustomerBuyerStateMachine(CustomerView& view) : VisitorStateMachine(view) {}
};

// The model of a buyer's figure. Throws if the customer isn't a buyer.
BuyerCustomerModel& BuyerOf(const CustomerView& view);

}  // namespace customers
