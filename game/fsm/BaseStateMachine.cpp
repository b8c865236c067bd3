/*
 * Carries out the parts of a state change that don't depend on the new state's parameters, and
 * passes the current state's events on to the machine's listeners.
 */
#include "game/fsm/BaseStateMachine.h"

#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace fsm {

bool BaseStateMachine::ChangeStateBase(IState* oldState, IState* newState) {
  if (_ended) return false;
  if (oldState != _currentState) {
    CustomLog::LogWarning("trying to change state multiple time in one update, cancelling");
    return false;
  }
  // Exit also clears the state's listeners, so re-entering the same state doesn't attach the
  // handler twice.
  if (_currentState) _currentState->Exit();
  _currentState = newState;
  if (!newState) return false;
  newState->SetOwner(*this);
  newState->fsmEventFired.Add(this, &BaseStateMachine::OnStateEventFired);
  return true;
}

void BaseStateMachine::End() {
  // Set before Exit, so that a change requested from OnExit is refused.
  _ended = true;
  if (IState* last = std::exchange(_currentState, nullptr)) last->Exit();
}

void BaseStateMachine::OnStateEventFired(FsmEvent eventType, const std::any& eventArgs) {
  fsmEventFired.Raise(eventType, eventArgs);
}

std::string BaseStateMachine::ToString() const {
  return Format("{0} state: {1}", _name, _currentState ? _currentState->ToString() : "");
}

}  // namespace fsm
