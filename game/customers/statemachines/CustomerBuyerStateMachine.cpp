/*
 * Connects the states of a buyer's visit and picks the first one. Some states get their successor
 * as a constructor argument, while others look it up in `states` at the moment they change, so
 * every entry must be filled before Start runs.
 */
#include "game/customers/statemachines/CustomerBuyerStateMachine.h"

#include "game/customers/models/CustomerModels.h"
#include "game/customers/states/BuyerChoiceStates.h"
#include "game/customers/states/BuyerStates.h"
#include "game/customers/states/CounterStates.h"

namespace customers {

BuyerCustomerModel& BuyerOf(const CustomerView& view) {
  auto* buyer = dynamic_cast<BuyerCustomerModel*>(view.model().get());
  if (!buyer) throw InvalidOperationError(view.customerId() + " isn't a buyer");
  return *buyer;
}

CustomerBuyerStateMachine::CustomerBuyerStateMachine(CustomerView& view, const Vector3& leavePoint)
    : VisitorStateMachine(view) {
  ShopFloor floor = ShopFloor::OfShop();
  // One holder serves both rollNewTarget and interactionState, so they work with the same locks on
  // furniture.
  auto interests = std::make_shared<CustomerInterestPointHolder>(floor);

  states.leaveShopState = Make<BuyerLeaveShopState>(view, leavePoint, floor);
  states.likeState = Make<CustomerLikeState>(view);

  // A state must exist before it is passed on as a successor: rollBehaviour before idleState,
  // rollNewTarget before moveToShopState. In the opposite order the later state would receive
  // null.
  states.rollBehaviour = Make<RollBehaviourState>(view);
  states.idleState = Make<CustomerIdleState>(view, 0, states.rollBehaviour);
  states.rollNewTarget = Make<CustomerRollNewTarget>(view, interests, floor);
  states.moveToShopState = Make<CustomerMoveToShopState>(view, states.rollNewTarget, floor);
  states.moveState = Make<BuyerMoveToPointState>(view, floor);
  states.dialogState = Make<CustomerDialogState>(view, floor);
  states.interactionState = Make<CustomerInteractionState>(view, interests, floor);

  states.renewEnergyState = Make<CustomerTryToRenewEnergyState>(view, states.leaveShopState);
  auto* deal = Make<InteractWithCounterState>(view, states.leaveShopState);
  states.moveToCounter =
      Make<CustomerMoveToCounterPointState>(view, deal, states.renewEnergyState, false, false, floor);
}

void CustomerBuyerStateMachine::Start() {
  VisitorStateMachine::Start();
  // A buyer whose item is already chosen, for example when his figure is rebuilt after a sync,
  // skips looking around.
  StartIn(BuyerOf(_view).itemAlreadyChosen() ? states.moveToCounter : states.idleState);
}

}  // namespace customers
