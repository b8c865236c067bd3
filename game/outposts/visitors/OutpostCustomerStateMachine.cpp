/*
 * Builds the states of a visit to an outpost and links them. Start sends the visitor along the
 * street to an entrance, where the counter check begins. Its result, delivered through the view,
 * leads either to the decor or to a complaint near the counter. The way out ends in goToDespawn,
 * where the service destroys the figure. States hand over to each other through the pointers in
 * `owner()`, so the constructor fills these before Start runs.
 */
#include "game/outposts/visitors/OutpostCustomerStateMachine.h"

#include "game/customers/models/CustomerModels.h"
#include "game/customers/states/BuyerChoiceStates.h"
#include "game/customers/states/BuyerStates.h"
#include "game/customers/view/FsmEventsVisualizer.h"
#include "game/outposts/OutpostVisualHelper.h"
#include "game/outposts/visitors/OutpostCounterStates.h"
#include "game/outposts/visitors/OutpostFigures.h"
#include "game/shop/items/IMapItemManager.h"
#include "libs/utils/Collections.h"

namespace outposts {

using namespace customers;
using shop::MapItemOnGridPtr;

// Resolves the services from the outpost's container, so visitors walk on the outpost's grid and
// not on the shop's.
ShopFloor OutpostFloor() { return ShopFloor::Of(TheGame::outpostIoC()); }

namespace {

class OutpostMoveToShopState final : public CustomerState<OutpostCustomerStateMachine> {
 public:
  OutpostMoveToShopState(OutpostCustomerView& view, ShopFloor floor, Vector3 entrancePoint)
      : CustomerState(view), _visitor(view), _floor(std::move(floor)), _entrancePoint(entrancePoint) {}

  void Update() override {
    if (Distance(_view.position(), _entrancePoint) >= Arrival) return;
    // The navigation mesh lets go of the visitor before the check, because the next walks lead
    // over the grid.
    _view.SetNavmeshControl(false);
    _visitor.CheckCounter();
    // If the check finishes inside CheckCounter, the view has already changed the state, and a
    // second change would override the result. Otherwise the visitor walks to the entrance cell
    // and waits there.
    if (isCurrent()) ChangeTo(owner().states.moveState, _floor.mapItems->GetShopEntrance());
  }

 private:
  // At a distance of 0.25 the visitor has arrived, while at exactly 0.3 he still walks on.
  static constexpr float Arrival = 0.3f;

  void OnEnter() override {
    FireEvent(FsmEvent::Walk);
    _view.SetNavmeshControl(true);
    _view.navMeshController().SetDestination(_entrancePoint);
    _view.navMeshController().IncPriority();
  }

  // The same object as `_view`, kept under its own type because CheckCounter belongs to
  // OutpostCustomerView.
  OutpostCustomerView& _visitor;
  ShopFloor _floor;
  Vector3 _entrancePoint;
};

class OutpostRollBehaviourState final : public RollBehaviourState {
 public:
  using RollBehaviourState::RollBehaviourState;

 private:
  // The weights are relative and needn't add up to 100. These three sum to 120, so among them
  // direct trade gets 40/120, a third, inspecting gets half, and leaving gets a sixth.
  Weights InitRollers() const override { return {.directTrade = 40, .inspect = 60, .leave = 20}; }
  void DirectTradeBehaviour() override { ChangeTo(owner().states.moveToCounter); }
};

// When there is nothing to look at, the visitor goes to the counter.
class OutpostRollNewTarget final : public CustomerRollNewTarget {
 public:
  using CustomerRollNewTarget::CustomerRollNewTarget;

 private:
  void OnNothingToSee() override {
    if (_interests->GetOutpostCounter()) return ChangeTo(owner().states.moveToCounter);
    CustomerRollNewTarget::OnNothingToSee();
  }
  // Reads the item's type through its wrapper, so it must not be called for a target without one.
  void Complain(const shop::MapItemOnGrid& unreachable) override {
    FireEvent(FsmEvent::PathNotFound,
              MapItemInfo{unreachable.wrapper->template_().type, _floor.CentralCellOf(unreachable),
                          OutpostVisualHelper::currentSceneType()});
  }
};

// First the visitor waits at the entrance until CheckCounter has finished. Then he looks at decor.
class OutpostInteractWithDecor final : public CustomerInteractionState {
 public:
  using CustomerInteractionState::CustomerInteractionState;

  // At the entrance the base class's Update is held back, so the interaction can't end by itself.
  // OutpostCustomerView::OnCheckCounterFinished ends the wait by changing the state from outside.
  void Update() override {
    if (!_isAtEntrance) CustomerInteractionState::Update();
  }

 private:
  FsmEvent DecorInteractionEventType() const override { return FsmEvent::OutpostDecorInteraction; }
  void OnEnter(MapItemOnGridPtr target) override {
    // A target without a wrapper is the entrance, not decor. The flag is set before `target` is
    // moved away, since the pointer can't be read after that.
    _isAtEntrance = !target->wrapper;
    CustomerInteractionState::OnEnter(std::move(target));
  }

  bool _isAtEntrance = false;
};

// The visitor tries again until he finds a way out.
class OutpostLeaveShopState final : public CustomerState<OutpostCustomerStateMachine> {
 public:
  OutpostLeaveShopState(CustomerView& view, const ShopFloor& floor, Vector3 leavePoint)
      : CustomerState(view), _way(&view, true, INT32_MAX, 0, floor.pathfinder) {
    _way.SetDestination(leavePoint);
    // The handlers are added once, here. OnEnter and OnExit only start and stop the strategy, so
    // entering the state again doesn't add them twice.
    _way.pathFounded.Add(this, [this](bool found) { FireEvent(found ? FsmEvent::Walk : FsmEvent::Idle); });
    _way.movingCompleted.Add(this, [this](bool hasArrived) {
      // After a failed walk this state stays current. The visitor stands idle while Update keeps
      // driving the strategy.
      if (hasArrived)
        ChangeTo(owner().goToDespawn);
      else
        FireEvent(FsmEvent::Idle);
    });
  }
  void Update() override { _way.Update(); }

 private:
  void OnEnter() override { _way.Start(); }
  void OnExit() override { _way.Stop(); }

  LeaveShopStrategy _way;
};

class OutpostGotoDespawnState final : public CustomerState<OutpostCustomerStateMachine> {
 public:
  OutpostGotoDespawnState(CustomerView& view, Ref<IOutpostCustomerService> service)
      : CustomerState(view), _service(std::move(service)) {}

  void Update() override {
    // After a walk on the grid the navigation mesh may still be off. It is then switched on, and
    // OnEnter runs again to give the active controller its destination.
    if (!_view.navMeshController().isActive()) {
      _view.SetNavmeshControl(true);
      OnEnter();
    }
    // The service destroys the view in this call, so it stays the last statement. Code after it
    // could touch a figure that is gone.
    if (Distance(_view.position(), _service->despawnPoint()) < Arrival)
      _service->UnRegisterCustomerAndDestroy(_view);
  }

 private:
  static constexpr float Arrival = 0.5f;

  void OnEnter() override { _view.navMeshController().SetDestination(_service->despawnPoint()); }

  Ref<IOutpostCustomerService> _service;
};

}  // namespace

OutpostCustomerStateMachine::OutpostCustomerStateMachine(OutpostCustomerView& view,
                                                         const Ref<IOutpostCustomerService>& service)
    : CustomerBuyerStateMachine(view) {
  const ShopFloor floor = OutpostFloor();
  // Shared by rollNewTarget and interactionState, so that both work on the same set of points.
  auto interests = std::make_shared<CustomerInterestPointHolder>(floor);

  // The entrance is drawn once per visitor and stays fixed for his whole visit.
  states.moveToShopState =
      Make<OutpostMoveToShopState>(view, floor, GetRandomElement(service->entryPoints()));
  states.rollBehaviour = Make<OutpostRollBehaviourState>(view);
  states.rollNewTarget = Make<OutpostRollNewTarget>(view, interests, floor);
  states.moveState = Make<BuyerMoveToPointState>(view, floor);
  states.dialogState = Make<CustomerDialogState>(view, floor);
  states.interactionState = Make<OutpostInteractWithDecor>(view, interests, floor);
  states.likeState = Make<CustomerLikeState>(view);
  states.leaveShopState = Make<OutpostLeaveShopState>(view, floor, service->leavePoint());
  // Takes leaveShopState as an argument, so that state must be made before this one.
  states.moveToCounter = Make<OutpostMoveToCounterState>(view, floor, Make<OutpostStayAtCounter>(view, floor),
                                                         states.leaveShopState);
  // These two states are kept in the machine's own fields, outside the shared `states`.
  moveCloserToResent = Make<MoveCloserToResentState>(view, floor);
  goToDespawn = Make<OutpostGotoDespawnState>(view, service);
}

void OutpostCustomerStateMachine::Start() {
  VisitorStateMachine::Start();
  StartIn(states.moveToShopState);
}

}  // namespace outposts
