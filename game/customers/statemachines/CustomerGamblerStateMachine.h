#pragma once

#include "game/customers/statemachines/VisitorStateMachine.h"

namespace customers {

class GamblerCustomerModel;

// A gambler's visit: he talks at the counter, buys one item, talks again, plays at an arcade and leaves.
// After a reconnect he continues with the step that he had reached.
class CustomerGamblerStateMachine final : public VisitorStateMachine {
 public:
  struct States {
    NextState *moveToCounter = nullptr, *gamblerInteractWithCounterState = nullptr;
    NextState* chooseSlotMachineState = nullptr;
    NextStateWithItem* moveToNearestPointState = nullptr;
    NextState* leaveShopState = nullptr;
  };

  CustomerGamblerStateMachine(CustomerView& view, const Vector3& leavePoint, bool isFirstGamblerAppear);

  States states;
  GamblerCustomerModel& gambler() const;

  void Start() override;
  void OnDestroyRootSceneObject() override;

  // Reserves the arcade, so that no other gambler goes there.
  void OccupyArcade(const std::string& id);
  void ReleaseArcade();

 private:
  std::string _occupiedArcade;
};

}  // namespace customers
