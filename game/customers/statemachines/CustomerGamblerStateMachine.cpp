/*
 * Builds the chain of a gambler's visit and finds the step at which to enter it. The constructor
 * works mostly from the end of the visit to its beginning, because states take their successors as
 * arguments. Start then chooses the entry from the progress stored in the model. The machine also
 * remembers at most one reserved arcade and gives it back when another is taken or the figure's
 * root object is destroyed.
 */
#include "game/customers/statemachines/CustomerGamblerStateMachine.h"

#include "game/customers/interactions/IArcadeManager.h"
#include "game/customers/models/CustomerModels.h"
#include "game/customers/states/CounterStates.h"
#include "game/customers/states/GamblerStates.h"

namespace customers {

CustomerGamblerStateMachine::CustomerGamblerStateMachine(CustomerView& view, const Vector3& leavePoint,
                                                         bool isFirstGamblerAppear)
    : VisitorStateMachine(view) {
  const CustomerTemplate::ClientData& says = gambler().clientData();
  // The wording is fixed when the machine is built: a later change of the marker doesn't affect
  // this gambler.
  auto dialog = [&](const std::string& first, const std::string& usual, NextState* next) {
    return Make<GamblerDialogState>(view, isFirstGamblerAppear ? first : usual, next);
  };

  states.leaveShopState = Make<LeaveShopState>(view, leavePoint);
  states.chooseSlotMachineState = Make<ChooseSlotMachineState>(view);
  states.moveToNearestPointState = Make<CustomerMoveToNearestPointState>(
      view, Make<InteractWithSlotMachineState>(view), states.chooseSlotMachineState);

  // The first dialog follows a successful deal and leads to the arcades, the second follows a
  // failed one and leads out.
  states.gamblerInteractWithCounterState = Make<InteractWithCounterState>(
      view, dialog(says.dialog_success_first, says.dialog_success, states.chooseSlotMachineState),
      dialog(says.dialog_fail_first, says.dialog_fail, states.leaveShopState));
  auto* bubble = Make<GamblerDialogBubbleState>(
      view, dialog(says.dialog_start_first, says.dialog_start, states.gamblerInteractWithCounterState));
  states.moveToCounter =
      Make<CustomerMoveToCounterPointState>(view, bubble, states.leaveShopState, true, true);
}

// Throws std::bad_cast if the model belongs to another type of customer.
GamblerCustomerModel& CustomerGamblerStateMachine::gambler() const {
  return dynamic_cast<GamblerCustomerModel&>(*_view.model());
}

void CustomerGamblerStateMachine::Start() {
  VisitorStateMachine::Start();
  const GamblerCustomerModel& model = gambler();
  // Tests the latest step first. A completed transaction usually means that the start dialog was
  // shown too, so in the opposite order such a gambler would return to the counter.
  StartIn(model.winResult() != GamblerCustomerModel::WinResult::unknown ? states.leaveShopState
          : model.IsTransactionCompleted()                              ? states.chooseSlotMachineState
          : model.IsTransactionStartDialogAlreadyShown() ? states.gamblerInteractWithCounterState
                                                         : states.moveToCounter);
}

void CustomerGamblerStateMachine::OnDestroyRootSceneObject() {
  VisitorStateMachine::OnDestroyRootSceneObject();
  ReleaseArcade();
}

void CustomerGamblerStateMachine::OccupyArcade(const std::string& id) {
  ReleaseArcade();
  _occupiedArcade = id;
  LazyInjection<IArcadeManager>()->Occupy(id);
}

void CustomerGamblerStateMachine::ReleaseArcade() {
  if (_occupiedArcade.empty()) return;
  // The manager may be gone when the figure is destroyed. The id is cleared anyway, so a second
  // call does nothing.
  if (LazyInjection<IArcadeManager> arcades; arcades) arcades->Release(_occupiedArcade);
  _occupiedArcade.clear();
}

}  // namespace customers
