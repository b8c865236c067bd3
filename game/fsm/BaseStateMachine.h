#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/fsm/State.h"

namespace fsm {

// A state machine for one actor. Only the current state can change to another one. If a state that was
// already left asks for a change, for example from a timer, the change is ignored.
//
//   class Cook : public BaseStateMachine {
//    public:
//     Stirring* stirring = Make<Stirring>();       // class Stirring : public State<Cook>
//     Serving* serving = Make<Serving>();          // class Serving : public State1Param<Cook, Dish>
//     void Start() override { StartIn(stirring); }
//   };
//   void Stirring::Update() { ChangeTo(owner().serving, _dish); }
class BaseStateMachine : public Tracked {
 public:
  explicit BaseStateMachine(std::string name) : _name(std::move(name)) {}
  BaseStateMachine(const BaseStateMachine&) = delete;
  virtual ~BaseStateMachine() = default;

  Event<FsmEvent, const std::any&> fsmEventFired;  // the events of the current state

  // Overrides must enter the first state.
  virtual void Start() = 0;
  void Update() {
    if (_currentState) _currentState->Update();
  }
  IState* currentState() const { return _currentState; }

  // Exits `oldState` and enters `newState`, which may be the same one, or null for no state. If `oldState`
  // isn't the current state, only logs a warning.
  template <class... Params>
  void ChangeState(IState* oldState, EnteredWith<Params...>* newState,
                   std::type_identity_t<Params>... params) {
    if (ChangeStateBase(oldState, newState) &&
        !CatchAndLog("entering a state", [&] { newState->Enter(std::move(params)...); }) &&
        _currentState == newState)
      OnStuck();
  }
  void ChangeState(IState* oldState, std::nullptr_t) { ChangeStateBase(oldState, nullptr); }

  // Creates a state, which exists as long as this state machine.
  template <class S, class... Args>
  S* Make(Args&&... args) {
    auto state = std::make_unique<S>(std::forward<Args>(args)...);
    S* made = state.get();
    _states.push_back(std::move(state));
    return made;
  }

  virtual std::string ToString() const;

 protected:
  void StartIn(EnteredWith<>* initialState) { ChangeState(nullptr, initialState); }
  // Exits the current state and ends the state machine: it ignores all further changes.
  void End();
  // Called after an error in a state's OnEnter, because the state machine may never leave this state.
  virtual void OnStuck() {}

 private:
  bool ChangeStateBase(IState* oldState, IState* newState);
  void OnStateEventFired(FsmEvent eventType, const std::any& eventArgs);

  std::string _name;
  std::vector<std::unique_ptr<IState>> _states;
  IState* _currentState = nullptr;
  bool _ended = false;
};

}  // namespace fsm
