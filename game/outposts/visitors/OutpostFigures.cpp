/*
 * Brings an outpost's visitors and its trader into the scene. When the spawner is created, it
 * gives the service the scene's points and subscribes to its spawn event. For each event it copies
 * the template, equips the figure with model, clothes and state machine, and registers it. Later
 * the figure runs the counter check and passes the result to its state machine.
 */
#include "game/outposts/visitors/OutpostFigures.h"

#include "core/assets/IInstantiateService.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "game/customers/models/CustomerModels.h"
#include "game/customers/services/ICustomersHideService.h"
#include "game/customers/view/FsmEventsVisualizer.h"
#include "game/outposts/IOutpostsManager.h"
#include "game/outposts/OutpostVisualHelper.h"
#include "game/outposts/visitors/OutpostCounterStates.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/scene/characters/CustomisableHumanView.h"
#include "game/scene/render/lights/VolumeLightableObject.h"
#include "libs/utils/Collections.h"

namespace outposts {
namespace {

// Without a current outpost the figure's light is left as it is.
void Light(SceneObject& figure) {
  LazyInjection<IOutpostsManager> outposts;
  if (outposts && outposts->currentOutpostState())
    scene::VolumeLightableObject::SetupLightForObject(
        &figure, OutpostVisualHelper::GetLightSector(outposts->currentOutpost()));
}

// Makes the record that the shared customer code expects. Only the id and the class come from the
// outpost's model. The other values set here are the same for each visitor.
RKCustomerData GetCustomerSample(const OutpostCustomerModel& model) {
  RKCustomerData record;
  record.ident = model.id;
  record.type = CustomerType::buyer;
  record.group = CustomerGroup::visitor;
  record.stamina = 3;
  record.meta.customer.class_ = model.class_;
  record.meta.customer.level = 1;
  record.meta.customer.max_tier = 10;
  record.speed = FloatContainer{22000, 10000};
  return record;
}

}  // namespace

OutpostCustomerView::OutpostCustomerView() = default;
// Defined here because the header only forward-declares OutpostCounterChecker, and unique_ptr
// needs the complete type to delete it.
OutpostCustomerView::~OutpostCustomerView() = default;

void OutpostCustomerView::InitLight() { Light(object()); }

void OutpostCustomerView::SetupCustomisations(const OutpostCustomerModel& model) {
  Dress(std::make_unique<scene::CustomisableHumanView>(&object(), model.inventoryItems,
                                                       model.customisationItems, model.color));
}

void OutpostCustomerView::CheckCounter() {
  // Replaces and thereby destroys the checker of an earlier call.
  _counterChecker = std::make_unique<OutpostCounterChecker>(OutpostFloor());
  // Added before Start, so that a check which finishes at once is still heard.
  _counterChecker->onCheckFinished.Add(this, &OutpostCustomerView::OnCheckCounterFinished);
  _counterChecker->Start();
}

void OutpostCustomerView::OnCheckCounterFinished(bool blocked) {
  // The result is dropped if the view has no state machine yet, or one of another type.
  auto* machine = dynamic_cast<OutpostCustomerStateMachine*>(fsm());
  if (!machine) return;
  // The visitor may still be on his way to the entrance cell. That path ends before the new state
  // begins its own.
  StopPath();
  if (blocked)
    machine->ChangeState(machine->currentState(), machine->moveCloserToResent);
  else
    machine->ChangeState(machine->currentState(), machine->states.rollNewTarget, nullptr);
}

void OutpostCustomerView::DestroySelfAndClear() {
  // The checker goes first, so that it can't report to a view that is already cleared.
  _counterChecker.reset();
  CustomerView::DestroySelfAndClear();
}

void OutpostCustomerSpawner::Created() {
  if (LazyInjection<IOutpostsManager> outposts; !outposts || !outposts->currentOutpostState())
    return;  // without an outpost there are no visitors
  std::vector<Vector3> entries;
  for (const Ref<Transform>& entry : _entryPoints) entries.push_back(entry->position());
  _service = TheGame::outpostIoC().GetClass<IOutpostCustomerService>();
  // The points are set before the handler is added, because SpawnCustomerView builds a state
  // machine that reads them.
  _service->Init(std::move(entries), _leavePoint->position(), _despawnPoint->position());
  _service->onCustomerSpawn.Add(this, &OutpostCustomerSpawner::SpawnCustomerView);
}

void OutpostCustomerSpawner::Destroyed() {
  // `_service` is null if Created returned early because there was no outpost.
  if (_service) _service->SendAway();
}

void OutpostCustomerSpawner::SpawnCustomerView(const OutpostCustomerModel& model) {
  Ref<SceneObject> figure =
      TheTemplates().Find(RESOURCE_PATH)->CopyAt(GetRandomElement(_spawnPoints)->position(), {}, &object());
  // The template at RESOURCE_PATH must carry an OutpostCustomerView.
  OutpostCustomerView& view = *figure->Get<OutpostCustomerView>();
  // Model, clothes and scene type are in place before the state machine is attached, and the
  // service receives the figure only after that.
  view.SetModel(std::make_shared<customers::BuyerCustomerModel>(GetCustomerSample(model), true));
  view.SetupCustomisations(model);
  view.eventVisualizer().outpostSceneType = OutpostVisualHelper::currentSceneType();
  view.SetFSM(std::make_unique<OutpostCustomerStateMachine>(view, _service));
  _service->RegisterCustomerView(view);
  TheGame::outpostIoC().Require<IOutpostCustomersHideService>().OnCustomerSpawn(view.pathfinderAgent());
}

OutpostTraderView::OutpostTraderView() = default;
OutpostTraderView::~OutpostTraderView() = default;

// If the service or the character is not available, the counter stays without a trader and `_view`
// stays null.
void OutpostTraderView::Started() {
  LazyInjection<IInstantiateService> instantiate;
  if (!instantiate) return;
  Ref<SceneObject> figure = instantiate->InstantiateCharacter(_outpostTraderTemplateName, &object());
  if (!figure) return;
  _view = std::make_unique<scene::CustomisableHumanView>(figure);
  Light(*figure);
}

}  // namespace outposts
