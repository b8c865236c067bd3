/*
 * Shows one blueprint with two instant-craft buttons, for energy and for hard currency. SetState
 * fills everything, and RefreshState then redoes only what can change while the window is open;
 * the clicks go out as events.
 */
#include "gui/craft/slots/CraftInventoryWindow.h"

#include "engine/ui/Text.h"
#include "game/craft/blueprints/BlueprintItem.h"
#include "gui/controls/SetShown.h"
#include "gui/craft/common/BlueprintResourceContainer.h"
#include "gui/craft/common/ProductLook.h"
#include "gui/inventory/cells/ItemMicroView.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/prices/BuyButton.h"

namespace craft_gui {

void CraftInventoryWindow::OnCreated() {
  _itemMicroView->onToggleClick.Add(this, [this] { onToggleClick.Raise(); });
  // The price is dropped, as the presenter works out its own at the click.
  _buyButtonEnergy->onBuy.Add(this, [this](const PriceContainer&) { onBuyByEnergyClick.Raise(); });
  _buyButtonHard->onBuy.Add(this, [this](const PriceContainer&) { onBuyByHardClick.Raise(); });
}

void CraftInventoryWindow::SetState(const CraftInventoryViewModel& model) {
  _title->SetText(ProductLook::Of(model.blueprintItem->template_()).title);
  _itemMicroView->Init(*model.blueprintItem);
  _resourceContainer->Init(model.blueprintItem->price());
  RefreshState(model);
}

void CraftInventoryWindow::RefreshState(const CraftInventoryViewModel& model) {
  using enum ButtonLockReasons;
  auto offer = [&](BuyButton& button, const PriceContainer& price, bool takesEnergy) {
    // RefreshState can run many times, and locks that no longer hold must go first.
    button.ClearLocks();
    button.SetPrice(price, BuyActionType::CreateInstantly);
    // no_slots sets no lock, so that a click can still lead to the offer of a new slot. With the
    // reasons no_slots and not_enough_energy_lock, this loop locks the energy button and leaves
    // the other.
    for (ButtonLockReasons reason : model.buttonLockReasons)
      if (reason == low_level_crafter_lock_reason || reason == not_enough_resources ||
          (takesEnergy && reason == not_enough_energy_lock))
        button.SetLock(price, "gui/general/button/create_instantly", nullptr, reason, Color::White());
  };
  offer(*_buyButtonEnergy, model.energyPrice, true);
  offer(*_buyButtonHard, model.hardPrice, false);
  _noteText->SetText(Localized(model.Has(not_enough_resources) ? BlockedLockKey : RequiredLockKey));
}

void CraftInventoryWindow::SetLoadingState(bool isLoading) {
  _loadingGroup->SetActive(isLoading);
  SetShown(_buyButtonEnergy, !isLoading);
  SetShown(_buyButtonHard, !isLoading);
}

}  // namespace craft_gui
