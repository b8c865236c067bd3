#pragma once

#include <any>
#include <string>
#include <typeinfo>

#include "game/fsm/FsmEvent.h"
#include "libs/base/Errors.h"
#include "libs/base/Event.h"

namespace fsm {

class BaseStateMachine;

class IState : public Tracked {
 public:
  virtual ~IState() = default;
  // The state machine forwards this event to its own listeners while this is the current state.
  Event<FsmEvent, const std::any&> fsmEventFired;

  virtual void Update() = 0;
  void Exit() {
    OnExit();
    fsmEventFired.Clear();
  }
  // Throws if this state belongs to another class of state machines.
  virtual void SetOwner(BaseStateMachine& stateMachine) = 0;
  virtual std::string ToString() const;  // the name of the state's class

 protected:
  virtual void OnExit() {}
  void FireEvent(FsmEvent eventType, const std::any& eventArgs = {}) {
    fsmEventFired.Raise(eventType, eventArgs);
  }
};

// The base of states that take the parameters `Params` when they are entered. Other states can change to such
// a state without knowing its class.
template <class... Params>
class EnteredWith : public IState {
 public:
  void Enter(Params... params) { OnEnter(std::move(params)...); }

 protected:
  // Called when this state has become the current one. OnEnter may change to another state immediately.
  virtual void OnEnter(Params...) {}
};

// A state of state machines of class T, which is entered with `Params`.
template <class T, class... Params>
class BaseState : public EnteredWith<Params...> {
 public:
  void SetOwner(BaseStateMachine& stateMachine) final {
    _owner = dynamic_cast<T*>(&stateMachine);
    if (!_owner) throw InvalidOperationError(this->ToString() + " isn't a state of this state machine");
  }
  // The state machine that this state belongs to.
  T& owner() const {
    if (!_owner) ThrowGone(NameOfType<T>());
    return *_owner;
  }

 protected:
  bool isCurrent() const { return _owner && _owner->currentState() == this; }
  // Changes to the next state. If this is no longer the current state, only logs a warning.
  template <class Next, class... Values>
  void ChangeTo(Next* next, Values&&... values) {
    owner().ChangeState(this, next, std::forward<Values>(values)...);
  }

 private:
  T* _owner = nullptr;
};

template <class T>
using State = BaseState<T>;
template <class T, class T0>
using State1Param = BaseState<T, T0>;
template <class T, class T0, class T1>
using State2Params = BaseState<T, T0, T1>;
template <class T, class T0, class T1, class T2>
using State3Params = BaseState<T, T0, T1, T2>;

}  // namespace fsm
