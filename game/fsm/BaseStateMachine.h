#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/fsm/State.h"

namespace fsm {

// Drives one actor through its states. Only the current state may change it, so whatever a state that has
// been left still asks for, from a timer or a late answer, does no harm.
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

  Event<FsmEvent, const std::any&> fsmEventFired;  // what its current state fires

  // Picks the first state.
  virtual void Start() = 0;
  void Update() {
    if (_currentState) _currentState->Update();
  }
  IState* currentState() const { return _currentState; }

  // Leaves `oldState`, which must be the current one, and enters the new one, even if it is the same. A
  // change to null leaves the machine without a state.
  template <class... Params>
  void ChangeState(IState* oldState, EnteredWith<Params...>* newState,
                   std::type_identity_t<Params>... params) {
    if (ChangeStateBase(oldState, newState) &&
        !CatchAndLog("a state begins", [&] { newState->Enter(std::move(params)...); }) &&
        _currentState == newState)
      OnStuck();
  }
  void ChangeState(IState* oldState, std::nullptr_t) { ChangeStateBase(oldState, nullptr); }

  // Makes a state that lives as long as this machine.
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
  // Exits the current state for good: the machine takes no further change.
  void End();
  // Called when the current state has failed to begin: nothing will ever lead on from it.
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
