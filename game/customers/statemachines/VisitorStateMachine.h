#pragma once

#include "game/customers/states/CustomerState.h"

namespace customers {

// The base of the customers' state machines. Saves the customer's position on the device.
// CustomerView::SetModel must be called first.
class VisitorStateMachine : public fsm::SceneObjectStateMachine {
 public:
  void OnSaveTempData() override;

 protected:
  explicit VisitorStateMachine(CustomerView& view);
  void OnStuck() override { _view.DestroySelfAndClear(); }

  CustomerView& _view;
};

// A seller's visit: he comes to the counter, and leaves when the player has bought the item or cancelled.
class CustomerSellerStateMachine final : public VisitorStateMachine {
 public:
  CustomerSellerStateMachine(CustomerView& view, const Vector3& leavePoint);
  void Start() override;

 private:
  NextState* _idleState;
};

}  // namespace customers
