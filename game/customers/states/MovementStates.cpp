/*
 * Runs the customer's waiting, entering and leaving as states that are polled once per update.
 * Entering uses the navigation mesh until the customer has left its zone, then hands him over to
 * the next state. Leaving is delegated to a strategy object, whose events choose the animation and
 * finally remove the customer.
 */
#include "game/customers/states/MovementStates.h"

#include "game/customers/ICustomerManager.h"
#include "game/customers/view/ICustomerViewSystem.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/pathfinder/PathfinderAgent.h"

namespace customers {

void CustomerIdleState::Update() {
  if (_end.Passed()) ChangeTo(_onSuccessState);
}

// ---- entering the shop

void CustomerMoveToShopState::OnEnter() {
  _view.Journal("Enter state CustomerMoveToShopState");
  // A customer who already stands outside the navigation mesh zone has nothing to walk, so he
  // arrives at once.
  if (!_floor.pathfinder->InNavMeshControlZone(_view.position())) return Arrive();
  StartNavigationOnNavmesh(_view, _floor);
  FireEvent(FsmEvent::Walk);
}

void CustomerMoveToShopState::Update() {
  if (!_view.navMeshController().isActive() || _floor.pathfinder->InNavMeshControlZone(_view.position()))
    return;
  // Switches the mover before the state changes, so that the next state finds the mesh inactive.
  _view.SetNavmeshControl(false);
  Arrive();
}

void CustomerMoveToShopState::Arrive() {
  FireEvent(FsmEvent::Idle);
  ChangeWith(_nextState, nullptr);
}

void CustomerMoveToShopState::OnExit() { _view.Journal("Exit state CustomerMoveToShopState"); }

// ---- leaving the shop

LeaveShopState::LeaveShopState(CustomerView& view, const Vector3& leavePoint, ShopFloor floor)
    : CustomerState(view),
      _floor(std::move(floor)),
      _leaveStrategy(&view, true, PathTryCount, IgnoreDecorTryCount, _floor.pathfinder) {
  _leaveStrategy.SetDestination(leavePoint);
  _leaveStrategy.pathFounded.Add(this, &LeaveShopState::OnPathFounded);
  _leaveStrategy.movingCompleted.Add(this, &LeaveShopState::OnMovingCompleted);
}

void LeaveShopState::OnEnter() {
  _view.Journal("Enter state LeaveShopState");
  _floor.customers->ExecuteLeave(*_view.model());
  FireEvent(FsmEvent::Idle);
  _leaveStrategy.Start();
}

void LeaveShopState::OnPathFounded(bool found) {
  if (found) FireEvent(FsmEvent::Leave);
}

void LeaveShopState::OnMovingCompleted(bool success) {
  // Movement can end while the strategy is not yet completed; the customer then only stands idle
  // and stays registered.
  if (!_leaveStrategy.isCompleted()) return FireEvent(FsmEvent::Idle);
  _view.Journal(success ? "Complete moving true" : "Complete moving false");
  // The agent is looked up through the view, so this must precede its destruction.
  _floor.pathfinder->RemoveAgent(_view.pathfinderAgent());
  LazyInjection<ICustomerViewSystem>()->UnregisterCustomerAndDestroy(_view);
}

void LeaveShopState::OnExit() {
  _view.Journal("Exit state LeaveShopState");
  _leaveStrategy.Stop();
  _view.StopPath();
}

}  // namespace customers
