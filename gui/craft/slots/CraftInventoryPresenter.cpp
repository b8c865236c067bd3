/*
 * Runs an instant craft in steps that wait for each other. Buy checks for a free slot and the
 * price, remembers the price and asks for the craft. OnSlotRequested then gets the slot, pays if
 * that is still needed, claims the product and closes the window, while OnRefused only brings the
 * buttons back. Meanwhile, changes in resources, reagents, inventory or craft slots rebuild the
 * view model, so that the window's prices and locks follow the player's state.
 */
#include "gui/craft/slots/CraftInventoryPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/economy/prices/IPriceService.h"
#include "game/economy/prices/PriceFactories.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/player/resources/IResourceService.h"
#include "gui/craft/slots/BuyCraftSlotPresenter.h"
#include "gui/craft/slots/CraftInventoryWindow.h"
#include "gui/inventory/picker/RefreshCustomInventoryCommand.h"

namespace craft_gui {

CraftInventoryPresenter::CraftInventoryPresenter(IBlueprintManager& blueprints, ICraftManager& craftManager,
                                                 economy::IPriceService& prices,
                                                 player::IRequirementService& requirements,
                                                 player::IResourceService& resources,
                                                 inventory::IReagentManager& reagents,
                                                 inventory::IInventoryManager& inventory,
                                                 IRKCommandDispatcher& dispatcher)
    : _blueprints(blueprints),
      _craftManager(craftManager),
      _prices(prices),
      _requirements(requirements),
      _dispatcher(dispatcher) {
  // Takes whatever arguments an event passes and drops them, so one lambda fits all three events.
  auto refresh = [this](const auto&...) { RefreshState(); };
  resources.OnChangeResource.Add(this, refresh);
  reagents.OnChangeReagent.Add(this, refresh);
  inventory.onStackChanged.AddListener(this, refresh);
  craftManager.onSlotSynced.AddListener(this, &CraftInventoryPresenter::RefreshState);
}

void CraftInventoryPresenter::ShowWindow(std::shared_ptr<BlueprintItem> blueprintItem) {
  _blueprintItem = std::move(blueprintItem);
  _window = LoadWindow<CraftInventoryWindow>();
  _window->SetState(ViewModel());
  _window->SetLoadingState(false);
  _window->onToggleClick.Add(this, [this] { _blueprints.SetFavorite(_blueprintItem->ident()); });
  // The price is worked out anew at the click, not taken from the model shown when the window
  // opened.
  _window->onBuyByEnergyClick.Add(this, [this] { Buy(ViewModel().energyPrice); });
  _window->onBuyByHardClick.Add(this, [this] { Buy(ViewModel().hardPrice); });
  _window->Show();
}

CraftInventoryViewModel CraftInventoryPresenter::ViewModel() const {
  const BlueprintItem& blueprint = *_blueprintItem;
  CraftInventoryViewModel model{_blueprintItem, economy::PriceFactories::FromSkipCraftByHard(blueprint),
                                economy::PriceFactories::FromSkipCraftByEnergy(blueprint)};
  // A reason is added for each check that fails, so several can stand at once.
  auto require = [&](bool holds, ButtonLockReasons reason) {
    if (!holds) model.buttonLockReasons.push_back(reason);
  };
  require(_requirements.InstantCheckRequirements(blueprint.requirements()),
          ButtonLockReasons::low_level_crafter_lock_reason);
  require(_craftManager.HasFreeCraftSlots(), ButtonLockReasons::no_slots);
  require(_prices.CanPay(blueprint.price()), ButtonLockReasons::not_enough_resources);
  require(_prices.CanPay(model.hardPrice), ButtonLockReasons::not_enough_hard_lock);
  require(_prices.CanPay(model.energyPrice), ButtonLockReasons::not_enough_energy_lock);
  return model;
}

void CraftInventoryPresenter::RefreshState() {
  // The listeners are added in the constructor, so events can come before the window exists.
  if (_window) _window->RefreshState(ViewModel());
}

void CraftInventoryPresenter::Buy(const PriceContainer& price) {
  // A full queue is dealt with first: the player is offered a slot, and `true` keeps
  // BlueprintWindow from opening after the purchase.
  if (!_craftManager.HasFreeCraftSlots()) return NewPresenter<BuyCraftSlotPresenter>()->ShowWindow(true);
  if (!_prices.CanPay(price)) return;
  _chosenPrice = price;
  // Hides the buy buttons until the answer comes, so that a second click can't replace
  // _chosenPrice.
  _window->SetLoadingState(true);
  // Success has to be handled even after the window is closed, so it goes through StayingFor; a
  // refusal only touches the window.
  _craftManager.CraftRequest(_blueprintItem, StayingFor(&CraftInventoryPresenter::OnSlotRequested),
                             {this, &CraftInventoryPresenter::OnRefused});
}

void CraftInventoryPresenter::OnRefused() {
  if (_window) _window->SetLoadingState(false);
}

void CraftInventoryPresenter::OnSlotRequested(int32_t slotId) {
  // Now the player pays to finish the craft at once, unless it is already finished. If he can no longer pay,
  // the craft takes its normal time.
  ICraftManager::Slot slot = _craftManager.GetCraftSlot(slotId);
  // The order of the test matters: a craft that is already finished is claimed without paying,
  // because CraftSpeedup is then not called.
  if (slot && (slot->craftedItem() || _craftManager.CraftSpeedup(slotId, _chosenPrice)))
    _craftManager.CraftClaimRequest(slotId);
  if (_window) _window->Close();
  // Captures the dispatcher and not `this`, since the listener below is not bound to the presenter
  // and may run after it is gone.
  auto refreshPicker = [&dispatcher = _dispatcher] {
    dispatcher.DispatchCommand(inventory_gui::RefreshCustomInventoryCommand{});
  };
  refreshPicker();
  if (!slot || !slot->craftedItem()) return;
  // A rarer product is first shown in a window, and reaches the inventory when that window closes. Then the
  // list of items for a hero must be refreshed again.
  _craftManager.onSlotAvailabilityChanged
      .AddListener(refreshPicker, TavrekEventListenerStrategy::SessionOneShot)
      .Keep();
}

}  // namespace craft_gui
