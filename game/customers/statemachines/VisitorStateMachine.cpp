/*
 * Holds what the customers' state machines share, and the seller's machine, which runs from idling
 * over the counter to the exit.
 */
#include "game/customers/statemachines/VisitorStateMachine.h"

#include "game/customers/models/Visitor.h"
#include "game/customers/states/CounterStates.h"

namespace customers {

VisitorStateMachine::VisitorStateMachine(CustomerView& view)
    : SceneObjectStateMachine(&view.object(), view.object().name()), _view(view) {}

// GetFreeSpawnPosition can use the position again after a sync. Models that aren't visitors are
// passed over silently.
void VisitorStateMachine::OnSaveTempData() {
  if (auto* visitor = dynamic_cast<Visitor*>(_view.model().get()))
    visitor->SavePositionToPersistentStorage(_view.position());
}

CustomerSellerStateMachine::CustomerSellerStateMachine(CustomerView& view, const Vector3& leavePoint)
    : VisitorStateMachine(view) {
  auto* leave = Make<LeaveShopState>(view, leavePoint);
  auto* deal = Make<InteractWithCounterState>(view, leave);
  // `leave` serves twice: after the deal, and as the way out if the seller gets no place at the
  // counter.
  _idleState = Make<CustomerIdleState>(view, 0, Make<CustomerMoveToCounterPointState>(view, deal, leave));
}

void CustomerSellerStateMachine::Start() {
  VisitorStateMachine::Start();
  StartIn(_idleState);
}

}  // namespace customers
