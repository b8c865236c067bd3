/*
 * Connects a customer's scene object to his model, state machine, animations and two ways of
 * moving. Started announces the view by command; UpdateLogic then runs the state machine, whose
 * events go through OnFsmEvent to the visualizer, which in turn asks the view to pause, continue
 * or turn. Either the navigation mesh controller or the pathfinder agent moves the figure, and
 * UpdateSpeeds recomputes both speeds and that of the walk animation when a factor or the mover
 * changes.
 */
#include "game/customers/view/CustomerView.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "engine/motion/Animator.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Navigation.h"
#include "engine/scene/Physics.h"
#include "game/customers/bubbles/CustomersTransactionBubbles.h"
#include "game/customers/models/Visitor.h"
#include "game/customers/view/FsmEventsVisualizer.h"
#include "game/customers/walking/ShopFloor.h"
#include "game/data/customisation/ICustomisationItemsLibrary.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/pathfinder/PathfinderAgent.h"
#include "game/scene/characters/CombinedHumanSkin.h"
#include "game/scene/characters/CustomisableHumanView.h"
#include "game/scene/render/lights/VolumeLightableObject.h"
#include "game/shop/items/IMapItemManager.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace customers {

using fsm::FsmEvent;

CustomerView::CustomerView() = default;
CustomerView::~CustomerView() = default;

// ---- from creation to destruction

void CustomerView::Created() {
  _navMeshController = NavMeshController(_navMeshAgent, {this, &CustomerView::Journal});
}

void CustomerView::SetModel(std::shared_ptr<CustomerModel> model) {
  _model = std::move(model);
  _customerId = _model->ident();
  // Journal prefixes lines with the object's name, so naming comes first and the following lines
  // carry the customer's id.
  object().SetName(_customerId);
  Journal(Format("View init model: {0} {1}", _model->type(), _customerId));
  if (auto* visitor = dynamic_cast<Visitor*>(_model.get())) {
    // OnItemChanged dereferences the clothes that Dress stores, so the skin is set up before the
    // view listens for item changes.
    SetupRegularCustomerSkin(*visitor);
    visitor->itemChanged.Add(this, &CustomerView::OnItemChanged);
  }
  SetPathfinderAgentSpeed(_model->walkSpeed());
}

void CustomerView::Started() {
  InitLight();
  _hasStarted = true;
  // Before the start, SetVisibility only stores its flag. A request to hide is made good here; a
  // visible customer needs no change.
  if (!_visible) ApplyVisibility();
  Announce();
}

void CustomerView::Announce() {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(BindCustomerViewCommand{.customer = this});
}

void CustomerView::InitLight() {
  scene::VolumeLightableObject::SetupLightForObject(&object(), scene::LightSector::Shop);
}

void CustomerView::UpdateLogic() {
  if (fsm::SceneObjectStateMachine* machine = fsm()) {
    if (!machine->isStarted()) {
      // The handler is added before Start, so events fired by the first state on entry already
      // reach the visualizer. A machine set later by SetFSM is not started yet and passes through
      // here as well.
      machine->fsmEventFired.Add(this, &CustomerView::OnFsmEvent);
      machine->Start();
    }
    machine->Update();
  }
  eventVisualizer().TickTack();
  _navMeshController.Update();
}

void CustomerView::OnFsmEvent(FsmEvent event, const std::any& args) {
  Journal(Format("CustomerView FsmEvent {0}", event));
  eventVisualizer().HandleEvent(event, args);
}

FsmEventsVisualizer& CustomerView::eventVisualizer() {
  // Built on first use, which can be as early as SetModel: setting the walk speed there ends in
  // UpdateSpeeds, which needs the visualizer. Later calls return the same object, so its events
  // are connected once.
  if (_eventVisualizer) return *_eventVisualizer;
  _eventVisualizer = std::make_unique<FsmEventsVisualizer>(
      object().GetInChildren<Animator>(Inactive::included), _emotionBubbleTransform,
      FsmEventsVisualizer::Journal(this, &CustomerView::Journal));
  FsmEventsVisualizer& shown = *_eventVisualizer;
  shown.pauseMovement.Add(this, &CustomerView::PauseMovement);
  shown.continueMovement.Add(this, &CustomerView::ContinueMovement);
  shown.onLookAt.Add(this, &CustomerView::OnLookAt);
  shown.animationReady.Add(this, [this](FsmEvent event) { animationReady.Raise(event); });
  shown.bubbleClicked.Add(this, [this] { bubbleClicked.Raise(); });
  return shown;
}

void CustomerView::OnSaveTempData() {
  if (fsm()) fsm()->OnSaveTempData();
}

// Clear is not called here, because it runs from Destroyed when the object goes.
void CustomerView::DestroySelfAndClear() { object().Destroy(); }

void CustomerView::Clear() {
  CustomerViewBase::Clear();
  // The visualizer lets go of the animator and the movement listeners before the state machine
  // ends, so events fired by states on their way out no longer animate or pause the figure.
  if (_eventVisualizer) _eventVisualizer->Clear();
  // An exception from a state is caught, so that listeners of destroyCustomer are still told.
  CatchAndLog("ending a customer's state machine", [&] {
    if (fsm()) fsm()->OnDestroyRootSceneObject();
  });
  destroyCustomer.Raise(*this);
}

// ---- the customer's looks

void CustomerView::SetupRegularCustomerSkin(const Visitor& visitor) {
  Journal("CustomerView setup skin");
  // Leave out saved clothes and gear that the game's data no longer has.
  scene::CustomisableHumanView::Items looks;
  for (LazyInjection<ICustomisationItemsLibrary> library;
       const CustomerCustomisation& worn : visitor.customisation())
    if (const auto* known = library->TryGetValue(worn.name))
      looks.push_back(std::make_shared<customisation::CustomisationItem>(known));
  scene::CustomisableHumanView::Gear gear;
  for (LazyInjection<IInventoryLibrary> library; const CustomerGear& worn : visitor.gear())
    if (const auto* known = library->TryGetValue(worn.item)) gear.push_back({known});
  Dress(std::make_unique<scene::CustomisableHumanView>(&object(), gear, looks, visitor.mainColor()));
}

void CustomerView::Dress(std::unique_ptr<scene::CustomisableHumanView> clothes) {
  _customisable = std::move(clothes);
}

void CustomerView::OnItemChanged(const std::string&, const std::string& newItem, Rarity rarity) {
  Journal("ItemChanged " + newItem);
  const InventoryItemTemplate* good = LazyInjection<IInventoryLibrary>()->TryGetValue(newItem);
  // A gambler doesn't put on what he gets, and an unknown item can't be put on, but the trade
  // animation below is played in both cases.
  if (good && _model->type() != CustomerType::gambler) _customisable->EquipInventoryItem(good, rarity);
  // Sets the "buy" flag before the purchase motion is queued; the end of that motion resets it.
  eventVisualizer().CheckBuyState();
  eventVisualizer().HandleEvent(FsmEvent::TradeFinished, newItem);
}

void CustomerView::SetVisibility(bool visible) {
  // Stores the new flag and compares it with the old one. Repeated calls stop here, since hiding
  // an already hidden figure could record its renderers as disabled beforehand.
  if (std::exchange(_visible, visible) != visible && _hasStarted) ApplyVisibility();
}

// Renderers that were disabled before the customer was hidden stay disabled when he is shown again. A hidden
// customer can't be tapped.
void CustomerView::ApplyVisibility() {
  Journal(_visible ? "CustomerView enable visual" : "CustomerView disable visual");
  scene::SimpleRenderContainer figure(object().GetAllInChildren<Renderer>(Inactive::included));
  // Takes the list and leaves it empty, so the next hiding starts a new record.
  if (_visible)
    scene::RenderContainerUtils::EnableRenderers(figure, std::exchange(_disabledParts, {}));
  else
    scene::RenderContainerUtils::DisableRenderers(figure, _disabledParts);
  if (Ref<BoxCollider> body = object().Get<BoxCollider>()) body->SetEnabled(_visible);
}

void CustomerView::OnPointerClick(PointerEvent& event) {
  // The end of a drag is not a tap, and without a bubble there is nothing to report.
  if (_bubbleId && !event.dragging)
    LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
        ClickedOnCustomerViewCommand{.bubbleId = _bubbleId});
}

// ---- walking

Ref<pathfinder::PathfinderAgent> CustomerView::pathfinderAgent() {
  // Looks the agent up until one is found and then keeps it. The wait handler is added only at
  // that moment, so repeated calls don't subscribe twice.
  if (!_agent && (_agent = object().Get<pathfinder::PathfinderAgent>()))
    _agent->onWaitMovement.Add(this, &CustomerView::WaitAnimation);
  return _agent;
}

pathfinder::PathPtr CustomerView::path() {
  auto agent = pathfinderAgent();
  return agent ? agent->path() : nullptr;
}

void CustomerView::MoveBy(pathfinder::PathPtr path) {
  auto agent = pathfinderAgent();
  if (!agent) return;
  // Reads the priority before the path is moved away. The caller must pass a path that isn't null;
  // without an agent the path is dropped above.
  Journal(Format("CustomerView move pay path priority {0}", path->PathPriority));
  agent->InitPath(std::move(path));
}

void CustomerView::FailPath() {
  if (pathfinder::PathPtr current = path()) current->FailPath();
}

void CustomerView::StopPath() {
  if (pathfinder::PathPtr current = path()) current->Stop(true);
}

void CustomerView::SetNavmeshControl(bool isNavMesh) {
  Journal(Format("SetNavmeshControl {0}", isNavMesh));
  if (auto agent = pathfinderAgent()) agent->SetNavmeshControl(isNavMesh);
  // The controller changes first because UpdateSpeeds chooses the animation speed by whether it is
  // active. Listeners are told last and see the finished switch.
  _navMeshController.SetActive(isNavMesh);
  UpdateSpeeds();
  onNavMesh.Raise(*this, isNavMesh);
}

void CustomerView::WaitAnimation(bool isWait) {
  eventVisualizer().HandleEvent(isWait ? FsmEvent::Idle : FsmEvent::Walk);
}

// Pauses both movers, so it doesn't matter which of them is in control at the moment.
void CustomerView::PauseMovement() {
  Journal("View PauseMovement");
  if (auto agent = pathfinderAgent()) agent->Pause();
  _navMeshController.SetPause(true);
}

void CustomerView::ContinueMovement() {
  Journal("View ContinueMovement");
  if (auto agent = pathfinderAgent()) agent->Continue();
  _navMeshController.SetPause(false);
}

void CustomerView::RotateToCounter() {
  if (shop::MapItemOnGridPtr counter = LazyInjection<shop::IMapItemManager>()->GetCounter())
    OnLookAt(PlaceOf(*counter));
  else
    CustomLog::LogError("RotateToCounter counter not found ");
}

void CustomerView::SetPathfinderAgentSpeed(float walkSpeed) {
  _walkSpeed = walkSpeed;
  UpdateSpeeds();
}

void CustomerView::SetNavmeshSpeedMultiplier(float multiplier) {
  _navMeshSpeedMultiplier = multiplier;
  UpdateSpeeds();
}

void CustomerView::SetDebugSpeedMultiplier(float multiplier) {
  _debugSpeedMultiplier = multiplier;
  UpdateSpeeds();
}

// The street multiplier affects the mesh only, the debug multiplier both movers. With a debug
// multiplier of 2, a street multiplier of 1.5 and a walk speed of 3, the mesh gets 3 times its
// default speed and the agent gets 6. The legs follow the mesh factor while the mesh is active or
// no agent exists, and otherwise the agent's own multiplier.
void CustomerView::UpdateSpeeds() {
  float onStreet = _debugSpeedMultiplier * _navMeshSpeedMultiplier;
  _navMeshController.SetSpeed(onStreet * NavMeshController::DefaultSpeed);
  auto agent = pathfinderAgent();
  if (agent && _walkSpeed > 0) agent->SetSpeed(_debugSpeedMultiplier * _walkSpeed);
  eventVisualizer().SetWalkSpeedMultiplier(agent && !_navMeshController.isActive() ? agent->speedMultiplier()
                                                                                   : onStreet);
}

}  // namespace customers
