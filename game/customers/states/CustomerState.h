#pragma once

#include "game/customers/view/CustomerView.h"
#include "game/fsm/SceneObjectStateMachine.h"
#include "game/shop/MapPointers.h"
#include "libs/base/Clock.h"

namespace customers {

using fsm::FsmEvent;
using NextState = fsm::EnteredWith<>;
using NextStateWithItem = fsm::EnteredWith<shop::MapItemOnGridPtr>;

// A state of a customer's state machine. The view owns the state machine, so a state can always use `_view`.
template <class Machine = fsm::SceneObjectStateMachine, class... Params>
class CustomerState : public fsm::BaseState<Machine, Params...> {
 public:
  void Update() override {}

 protected:
  explicit CustomerState(CustomerView& view) : _view(view) {}

  // Changes to `next`, and passes `item` if the OnEnter of `next` has a parameter for furniture.
  void ChangeWith(fsm::IState* next, shop::MapItemOnGridPtr item) {
    if (auto* plain = dynamic_cast<NextState*>(next)) return this->ChangeTo(plain);
    if (auto* taking = dynamic_cast<NextStateWithItem*>(next)) return this->ChangeTo(taking, std::move(item));
    throw InvalidOperationError("unknown state type");
  }

  CustomerView& _view;
};

// A time limit, measured with Clock::time, that a state checks in its Update.
class Deadline {
 public:
  void In(double seconds) { _time = TheClock().time() + seconds; }
  void Cancel() { _time = Never; }
  bool isSet() const { return _time != Never; }
  // Returns true once when the time is over. Even after In(0), this is only in the next frame.
  bool Passed() {
    if (TheClock().time() <= _time) return false;
    Cancel();
    return true;
  }

 private:
  static constexpr double Never = 1e300;
  double _time = Never;
};

}  // namespace customers
