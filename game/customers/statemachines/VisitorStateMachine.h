#pragma once

#include "game/customers/states/CustomerState.h"

namespace customers {

// The machine of a customer whose place the device remembers. His view has its model already.
class VisitorStateMachine : public fsm::SceneObjectStateMachine {
 public:
  void OnSaveTempData() override;

 protected:
  explicit VisitorStateMachine(CustomerView& view);
  void OnStuck() override { _view.DestroySelfAndClear(); }

  CustomerView& _view;
};

// The seller comes to the counter, and leaves whatever the player decides.
class CustomerSellerStateMachine final : public VisitorStateMachine {
 public:
  CustomerSellerStateMachine(CustomerView& view, const Vector3& leavePoint);
  void Start() override;

 private:
  NextState* _idleState;
};

}  // namespace customers
