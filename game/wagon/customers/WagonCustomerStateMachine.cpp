/*
 * Runs a customer's visit as three states in a fixed order: to the counter, waiting, to the exit.
 * The states keep no link to the order; they poll the entity's flags, and the last one sets the
 * flag that lets WagonCustomerSystem remove him. Each customer has his own machine and passes
 * through it once.
 */
#include "game/wagon/customers/WagonCustomerStateMachine.h"

#include <utility>

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "game/wagon/customers/WagonCustomerEntity.h"
#include "game/wagon/customers/WagonCustomerPoint.h"
#include "game/wagon/customers/WagonCustomerView.h"
#include "libs/base/Clock.h"

namespace wagon {
namespace {

using CustomerState = fsm::State<WagonCustomerStateMachine>;

class WagonCustomerGoToStandState final : public CustomerState {
  const Transform& stand() const { return *owner().customer->model.stand->view->standPosition; }

  void OnEnter() override {
    owner().view.Journal("WagonCustomerGoToStandState");
    owner().view.SetDestination(stand().position());
  }

  void Update() override {
    if (!owner().view.hasArrived()) return;
    // The target is a point behind the transform: for a place at (2, 0, 5) with forward (0, 0, 1)
    // he looks at (2, 0, 4).
    owner().view.OnLookAt(stand().position() - stand().forward());
    ChangeTo(owner().waitForOrder);
  }
};

class WagonCustomerWaitForOrderState final : public CustomerState {
  void OnEnter() override {
    owner().view.Journal("WagonCustomerWaitForOrderState");
    owner().customer->WaitForOrder();
  }

  void Update() override {
    if (owner().customer->waitForOrder()) return;
    // The first update after the order ends starts the animation, and later ones ask whether it is
    // over. Asking is also what advances the wait, so it must go on in each frame.
    if (!std::exchange(_finishAnimationStarted, true))
      owner().view.PlayFinishAnimation(owner().customer->orderFullyCompleted());
    else if (owner().view.IsFinishAnimationPlayed())
      ChangeTo(owner().goToDespawn);
  }

  // OnEnter doesn't reset this, so the state works for one visit.
  bool _finishAnimationStarted = false;
};

class WagonCustomerGoToDespawnState final : public CustomerState {
  static constexpr int32_t PRIORITY_INCREASE_VALUE = 10;

  void OnEnter() override {
    owner().view.Journal("WagonCustomerGoToDespawnState");
    // The nearest exit is chosen once, from where he stands now.
    owner().view.SetDestination(owner().customer->GetDespawnPosition());
    owner().customer->Deactivate();
  }

  void Update() override {
    WagonCustomerView& view = owner().view;
    // While the path is being calculated, its completion isn't checked and the 5 seconds below
    // don't run.
    if (view.calculatingPath() || owner().customer->readyForDespawn()) return;
    if (view.pathCompleted()) {
      view.Journal("Ready for despawn");
      return owner().customer->SetReadyForDespawn();
    }
    // If leaving takes too long, the customer gets priority. A smaller number is a higher priority.
    _normalTimeToDespawn -= TheClock().unscaledDeltaTime();
    // The exchange makes this happen once; otherwise the priority would change by 10 in each later
    // frame.
    if (_normalTimeToDespawn <= 0 && !std::exchange(_priorityReset, true))
      view.ChangeAgentPriority(-PRIORITY_INCREASE_VALUE);
  }

  float _normalTimeToDespawn = 5;
  bool _priorityReset = false;
};

}  // namespace

WagonCustomerStateMachine::WagonCustomerStateMachine(WagonCustomerEntity& customer, WagonCustomerView& view)
    : SceneObjectStateMachine(&view.object(), "WagonCustomerStateMachine"),
      customer(&customer),
      view(view),
      goToStand(Make<WagonCustomerGoToStandState>()),
      waitForOrder(Make<WagonCustomerWaitForOrderState>()),
      goToDespawn(Make<WagonCustomerGoToDespawnState>()) {}

void WagonCustomerStateMachine::Start() {
  SceneObjectStateMachine::Start();
  StartIn(goToStand);
}

}  // namespace wagon
