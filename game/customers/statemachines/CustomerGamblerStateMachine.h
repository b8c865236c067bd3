#pragma once

#include "game/customers/statemachines/VisitorStateMachine.h"

namespace customers {

class GamblerCustomerModel;

// A gambler's visit: he talks at the counter, buys one thing, talks again, plays at an arcade and goes. After
// a reconnect he carries on where his record says.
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

  // Reserves the arcade: no other gambler goes to it meanwhile.
  void OccupyArcade(const std::string& id);
  void ReleaseArcade();

 private:
  std::string _occupiedArcade;
};

}  // namespace customers
