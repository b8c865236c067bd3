/*
 * Runs the visitors of the outpost from a regular tick. Spawn only makes up a model with random
 * looks and raises onCustomerSpawn. The figure created for it comes back through
 * RegisterCustomerView and is updated on each tick from then on. The map of living visitors is
 * shared with the dialogs. Init must come first, and SendAway ends the ticks and destroys the
 * figures.
 */
#include "game/outposts/visitors/OutpostCustomerService.h"

#include "game/customers/looks/IGearService.h"
#include "game/customers/models/CustomerModel.h"
#include "game/customers/view/CustomerView.h"
#include "game/data/heroes/IHeroClassLibrary.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/outposts/OutpostVisualHelper.h"
#include "game/outposts/shop/FromMain.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/scene/render/ReColorPalette.h"
#include "libs/base/CatchAndLog.h"
#include "libs/utils/Collections.h"

namespace outposts {

using customers::CustomerView;

void OutpostCustomerService::Init(std::vector<Vector3> entryPoints, Vector3 leavePoint,
                                  Vector3 despawnPoint) {
  _entrances = std::move(entryPoints);
  _leavePoint = leavePoint;
  _despawnPoint = despawnPoint;
  // Passes a pointer to the map, so the dialogs also see visitors who register later.
  _dialogs.InitializeCustomers({&_aliveCustomers, life()});
  // Registered last, because a tick can spawn a visitor, and the entrances and exit points must be
  // set by then.
  _ticks->Register(this);
}

void OutpostCustomerService::TickTack() {
  // The stopwatch is empty before the first spawn, so the first tick doesn't wait for the period.
  if (_aliveCustomers.size() < MaxCustomersCount &&
      (!_sinceLastSpawn || _sinceLastSpawn->Elapsed() > SpawnTryPeriodSec)) {
    // Restarted before Spawn, so the period counts from the attempt, even if no figure registers.
    _sinceLastSpawn.emplace();
    Spawn();
  }
  // Here the entries of destroyed visitors leave the map, before the loop below starts.
  _aliveCustomers.RemoveIf([](const auto& visitor) { return !visitor.value; });
  _pathfinder.UpdateLogic();
  // A visitor may be destroyed during this loop, hence the check. An exception in one visitor's
  // update is logged and doesn't stop the others.
  for (const auto& [ident, view] : _aliveCustomers)
    if (view) CatchAndLog("a visitor's tick", [&] { view->UpdateLogic(); });
}

void OutpostCustomerService::Spawn() {
  constexpr auto wardrobe = customisation::CustomizationObjectType::customers;
  auto& looks = FromMain<customisation::ICustomisationManager>();
  OutpostCustomerModel model{.customisationItems = looks.GetRandomCustomisationFor(wardrobe)};
  if (const scene::ReColorPaletteColor* color = looks.GetRandomColorFor(wardrobe)) model.color = color->name;
  model.class_ = GetRandomElement(FromMain<IHeroClassLibrary>().entries())->name;
  // Gear that the inventory library doesn't know is left out.
  for (const auto& worn : FromMain<customers::IGearService>().CreateGear(model.class_))
    if (const InventoryItemTemplate* good = FromMain<IInventoryLibrary>().TryGetValue(worn.item))
      model.inventoryItems.push_back({good, Rarity(1)});
  // The id is the key in the map of visitors, so each model gets a new one before listeners see
  // it.
  model.id = ++_idCounter;
  onCustomerSpawn.Raise(model);
}

void OutpostCustomerService::RegisterCustomerView(CustomerView& view) {
  _aliveCustomers.Set(view.customerId(), &view);
}

// Leaves the entry in _aliveCustomers, because erasing it during a visitor's update would disturb
// the loop in TickTack. The dialogs come first, while the view can still tell its id.
void OutpostCustomerService::UnRegisterCustomerAndDestroy(CustomerView& view) {
  _dialogs.RemoveCustomer(view.customerId());
  view.DestroySelfAndClear();
}

// Destroys the visitors at once, because their states use services of the outpost that is being closed.
void OutpostCustomerService::SendAway() {
  if (Ref<ITickTackManager> ticks = _ticks.safeInstance()) ticks->Unregister(this);
  // Empties the member before destroying anything, so code that runs during destruction can't
  // change the map being walked.
  for (const auto& [ident, view] : std::exchange(_aliveCustomers, {}))
    if (view) view->object().DestroyNow();
}

// Only the model's stamina is spent. The kind of roll and the item play no part.
void OutpostCustomerManager::ExecuteSpendStamina(Model& customer, CustomerRollType, MapItem) {
  customer.UseStamina();
}

SceneType OutpostCustomersDialogService::GetSceneType() const {
  return OutpostVisualHelper::currentSceneType();
}

}  // namespace outposts
