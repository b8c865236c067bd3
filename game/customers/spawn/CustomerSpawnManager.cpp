/*
 * Turns customer models into figures in the shop and takes them away again. Models come in through
 * a queue, which OnTick works off while the shop is shown, or through a sync, which rebuilds the
 * crowd from the manager's list. Both ways lead to TryInstantSpawn, which finds a place, builds
 * the figure with its state machine and records it in _aliveCustomers. OnCustomerDestroyed undoes
 * this for one figure, SendAway for all of them. Created has to run first, because it collects the
 * spawn points and subscribes to the events that start this work.
 */
#include "game/customers/spawn/CustomerSpawnManager.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/loop/IHomeThreadHelper.h"
#include "engine/render/Camera.h"
#include "engine/scene/Templates.h"
#include "game/customers/ICustomerManager.h"
#include "game/customers/models/Visitor.h"
#include "game/customers/services/ICustomersHideService.h"
#include "game/customers/statemachines/CustomerBuyerStateMachine.h"
#include "game/customers/statemachines/CustomerGamblerStateMachine.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/pathfinder/PathfinderAgent.h"
#include "game/pathfinder/PathfinderHelpers.h"
#include "game/player/markers/IPlayerMarkerService.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/outside/CitizenAI.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/utils/Collections.h"

namespace customers {
namespace {

using pathfinder::PathfinderHelpers;

Vector2Int CellOf(const Vector3& position) { return PathfinderHelpers::GetGridPosition(position, {}); }
Vector3 MiddleOfCell(const Vector3& position) {
  return PathfinderHelpers::GetWorldPosition(CellOf(position), {});
}

// In view means that x and y lie strictly between 0 and 1 and z is positive: (0.5, 1.2, 8) is out
// of view because of y. Without a camera manager nothing is in view.
bool IsInView(const Vector3& position) {
  Ref<scene::CameraManager> cameras = scene::CameraManager::instance();
  if (!cameras) return false;
  Vector3 seen = cameras->MainCamera()->WorldToViewport(position);
  return seen.x > 0 && seen.x < 1 && seen.y > 0 && seen.y < 1 && seen.z > 0;
}

// The machines read the view's model, so it must be set before this call. A type without a machine
// throws, and Create then removes the figure.
std::unique_ptr<fsm::SceneObjectStateMachine> MachineFor(CustomerView& view, const Vector3& leavePoint) {
  switch (view.model()->type()) {
    case CustomerType::buyer:
      return std::make_unique<CustomerBuyerStateMachine>(view, leavePoint);
    case CustomerType::seller:
      return std::make_unique<CustomerSellerStateMachine>(view, leavePoint);
    case CustomerType::gambler:
      return std::make_unique<CustomerGamblerStateMachine>(
          view, leavePoint, LazyInjection<player::IPlayerMarkerService>()->HasMarker("first_gambler_appear"));
    default:
      throw OutOfRangeError("type");
  }
}

}  // namespace

Ref<CustomerSpawnManager> CustomerSpawnManager::instance() {
  return ResettableSingleton<Ref<CustomerSpawnManager>>();
}

void CustomerSpawnManager::Created() {
  ResettableSingleton<Ref<CustomerSpawnManager>>() = this;
  _customerSpawnPoints = object().GetAllInChildren<CustomerSpawnPoint>(Inactive::included);
  // Sorts by straight distance, not by pathLength. GetFreeSpawnPosition depends on this order when
  // it takes the first point out of view.
  std::ranges::stable_sort(_customerSpawnPoints, {}, [&](const Ref<CustomerSpawnPoint>& point) {
    return Distance(point->transform().position(), _entrancePoint->position());
  });
  // The game's services are missing when `tools/look` draws a picture of the scene.
  if (!_customers) return;

  // The dialog service gets a pointer to the map itself, so it needs no further call when figures
  // come and go.
  _dialogs->InitializeCustomers({&_aliveCustomers, life()});
  _customers->onNeedToSpawn.Add(this, &CustomerSpawnManager::OnNeedToSpawn);
  _customers->onCustomersSynced.Add(this, &CustomerSpawnManager::OnCustomersSynced);
  _customers->onCustomerDebugSpeedMultiplierChanged.Add(
      this, &CustomerSpawnManager::OnCustomerDebugSpeedMultiplierChanged);
  LazyInjection<IRKCommandDispatcher>()->onPreLogin.Add(this, &CustomerSpawnManager::SendAway);
  LazyInjection<IHomeThreadHelper>()->OnSessionTick.Add(this, &CustomerSpawnManager::OnTick);
}

// Needs the points that Created collects. IncreaseCustomerSpeedIfToFar reads the result, and a
// point left at the default 0 doesn't speed anyone up.
void CustomerSpawnManager::BakeDistances() {
  for (const Ref<CustomerSpawnPoint>& point : _customerSpawnPoints)
    point->pathLength =
        shop::CalculatePathHelper::CalculatePath(point->transform().position(), _entrancePoint->position());
}

Vector3 CustomerSpawnManager::GetLeavePoint() const { return GetRandomElement(_leavePoints)->position(); }

// ---- customers who arrive

void CustomerSpawnManager::Spawn(const Model& model, bool forceSpawn) {
  // A forced customer isn't lost if every point is taken: TryInstantSpawn then puts him into the
  // queue.
  if (forceSpawn)
    TryInstantSpawn(model);
  else
    _customerSpawnQueue.push_back(model);
}

void CustomerSpawnManager::OnTick() {
  // Stores the new value and returns the old one, so `wasShown` is false on the first tick after
  // the shop appears.
  const bool wasShown = std::exchange(_isShown, object().isActiveInHierarchy());
  if (!_isShown) return;
  // Must come before the queue is read, because OnCustomersSynced empties the queue through
  // SendAway and may then refill it with customers who found no place.
  if (_isCrowdMissing) OnCustomersSynced();
  // Customers who arrived while the shop was hidden appear all at once.
  if (!wasShown)
    for (const Model& model : std::exchange(_customerSpawnQueue, {}))
      CatchAndLog("creating a new customer's figure", [&] { TryInstantSpawn(model); });
  double now = TheClock().unscaledTime();
  if (_customerSpawnQueue.empty() || now < _nextSpawn) return;
  // Counts from now, so idle time isn't saved up: after a spawn at 10 the next is possible at 13,
  // and after one at 20 not before 23.
  _nextSpawn = now + MinSpawnRate;
  // Taken out before the attempt, because TryInstantSpawn appends the model again if no place is
  // free. He then waits behind the others.
  Model model = std::move(_customerSpawnQueue.front());
  _customerSpawnQueue.pop_front();
  TryInstantSpawn(model);
}

void CustomerSpawnManager::OnCustomersSynced() {
  SendAway();  // removes the figures that were created before the sync
  // If the shop is hidden the flag stays true, and OnTick repeats the sync once the shop is shown.
  _isCrowdMissing = !object().isActiveInHierarchy();
  if (_isCrowdMissing) return;
  // Errors are caught for each customer separately, so one broken figure doesn't keep the others
  // away.
  for (const Model& model : _customers->GetCustomers())
    CatchAndLog("creating a customer's figure after a sync", [&] { TryInstantSpawn(model, true); });
  // The reservations count only during this pass. If they stayed, they would block these places
  // for later customers.
  _syncReservedSpawnPoint.clear();
}

void CustomerSpawnManager::TryInstantSpawn(const Model& model, bool syncSpawn) {
  if (_aliveCustomers.Contains(model->ident()))
    return CustomLog::LogError("The customer " + model->ident() + " is in the scene already");
  std::optional<Place> place = GetFreeSpawnPosition(*model, syncSpawn);
  // The retry from the queue runs without `syncSpawn`, so he is then placed like a newcomer and
  // his saved position is no longer used.
  if (!place) return _customerSpawnQueue.push_back(model);

  Ref<CustomerView> view = Create(model, place->position);
  // At a saved position there is no spawn point and so no path length to judge by.
  if (place->point) IncreaseCustomerSpeedIfToFar(*view, *place->point);
  _aliveCustomers.Set(model->ident(), view);
  view->destroyCustomer.Add(this, &CustomerSpawnManager::OnCustomerDestroyed);
  // The rest of the crowd is placed in the same pass. The reservation holds this place even if the
  // pathfinder doesn't report the new agent yet.
  if (syncSpawn) _syncReservedSpawnPoint.push_back(place->position);
  LazyInjection<ICustomersHideService>()->OnCustomerSpawn(view->pathfinderAgent());
}

// Tries the saved position in a sync, or the nearest free point out of view for a newcomer, and
// otherwise draws a random free point. Returns nothing if all points are taken.
std::optional<CustomerSpawnManager::Place> CustomerSpawnManager::GetFreeSpawnPosition(
    const CustomerModel& model, bool isSyncSpawn) const {
  auto isFree = [&](const Vector3& position) {
    return !_pathfinder->HasAgent(CellOf(position)) && !std::ranges::count(_syncReservedSpawnPoint, position);
  };
  const auto* visitor = dynamic_cast<const Visitor*>(&model);
  if (isSyncSpawn && visitor && visitor->startPosition() && isFree(MiddleOfCell(*visitor->startPosition())))
    return Place{*visitor->startPosition()};

  std::vector<Place> free;
  for (const Ref<CustomerSpawnPoint>& point : _customerSpawnPoints) {
    Vector3 position = point->transform().position();
    if (!isFree(position)) continue;
    // The first hit is the nearest. If A and B are free in this order and only A is in view, B is
    // returned and the entry for A in `free` is dropped.
    if (!isSyncSpawn && !IsInView(MiddleOfCell(position))) return Place{MiddleOfCell(position), point};
    free.push_back({position, point});
  }
  return free.empty() ? std::nullopt : std::optional(GetRandomElement(free));
}

Ref<CustomerView> CustomerSpawnManager::Create(const Model& model, const Vector3& position) {
  const std::string& path = model->type() == CustomerType::gambler ? _gamblerTemplate : _customerTemplate;
  Ref<SceneObject> figure = TheTemplates().Find(path)->CopyAt(position, {}, &object());
  // The copy is already a child of this object, so a failure in any step below must destroy it, or
  // a figure without a working customer would remain.
  try {
    Ref<CustomerView> view = figure->Get<CustomerView>();
    view->SetDebugSpeedMultiplier(_customers->customerSpeedDebugMultiplier());
    // Has to come before SetFSM, because the constructors of the state machines read the model.
    view->SetModel(model);
    view->SetFSM(MachineFor(*view, GetLeavePoint()));
    return view;
  } catch (...) {
    figure->DestroyNow();
    throw;
  }
}

// Customers who start far away from the door walk faster, so that the player doesn't have to wait longer for
// them.
void CustomerSpawnManager::IncreaseCustomerSpeedIfToFar(CustomerView& view,
                                                        const CustomerSpawnPoint& spawnPoint) const {
  double permitted = LazyInjection<ISettingsDict>()->template_().max_permitted_distance;
  if (spawnPoint.pathLength <= permitted) return;
  // With 20 permitted, a path of 30 gives 1.5. A path of 60 gives 3, which is logged and cut to
  // 2.5.
  double factor = spawnPoint.pathLength / permitted;
  if (factor > MaxSpeedMultiplier)
    CustomLog::LogError(Format("Customer speed increasing more than {0}!", MaxSpeedMultiplier));
  view.SetNavmeshSpeedMultiplier(float(std::min(factor, MaxSpeedMultiplier)));
}

void CustomerSpawnManager::OnCustomerDebugSpeedMultiplierChanged() {
  for (const auto& [ident, view] : _aliveCustomers)
    if (view) view->SetDebugSpeedMultiplier(_customers->customerSpeedDebugMultiplier());
}

// ---- customers who leave

void CustomerSpawnManager::OnCustomerDestroyed(CustomerView& view) {
  if (!_aliveCustomers.Remove(view.customerId()))
    CustomLog::LogError("can not find customer with ident " + view.customerId());
  // Either service may be gone when a figure is destroyed. The checks let the remaining steps run.
  if (Ref<ICustomersDialogService> dialogs = _dialogs.safeInstance())
    dialogs->RemoveCustomer(view.customerId());
  if (Ref<ICustomerManager> customers = _customers.safeInstance()) customers->OnCustomerGone(*view.model());
}

void CustomerSpawnManager::SendAway() {
  // Loops over a copy, because destroying a figure can lead to OnCustomerDestroyed, which removes
  // entries from the original map.
  for (const auto& [ident, view] : CustomerViews(_aliveCustomers)) {
    if (!view) continue;
    // The position is read from the view, so it is saved before the figure is destroyed. A failed
    // save is logged and doesn't stop the removal.
    CatchAndLog("saving a customer's position", [&] { view->OnSaveTempData(); });
    view->object().DestroyNow();
  }
  _aliveCustomers.Clear();
  _customerSpawnQueue.clear();
  _syncReservedSpawnPoint.clear();
  _dialogs->Clear();
}

}  // namespace customers
