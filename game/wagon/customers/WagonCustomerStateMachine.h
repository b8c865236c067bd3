#pragma once

#include "game/fsm/SceneObjectStateMachine.h"
#include "game/fsm/State.h"
#include "libs/base/Ref.h"

namespace wagon {

class WagonCustomerEntity;
class WagonCustomerView;

// A customer goes to his place at the counter, waits for his order, shows what he thinks of it, and leaves.
class WagonCustomerStateMachine final : public fsm::SceneObjectStateMachine {
 public:
  WagonCustomerStateMachine(WagonCustomerEntity& customer, WagonCustomerView& view);

  void Start() override;
  void OnSaveTempData() override {}

  const Ref<WagonCustomerEntity> customer;
  WagonCustomerView& view;  // owns this state machine
  fsm::EnteredWith<>*const goToStand, *const waitForOrder, *const goToDespawn;
};

}  // namespace wagon
