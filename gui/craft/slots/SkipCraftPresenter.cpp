/*
 * Opens a timer window for one running craft and turns a payment or the window's onComplete into a
 * claim. Both price buttons lead to OnSpeedUp, which checks the price, finishes the craft and, in
 * the normal case, claims it through OnComplete. _slotId links the steps and must be set before
 * either handler runs.
 */
#include "gui/craft/slots/SkipCraftPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/economy/prices/IPriceService.h"
#include "game/economy/prices/PriceFactories.h"
#include "gui/core/GUITriggers.h"
#include "gui/craft/common/ProductLook.h"
#include "gui/hud/warnings/WarningHelper.h"
#include "gui/widgets/timers/UpgradeTimerWindow.h"
#include "libs/logging/CustomLog.h"

namespace craft_gui {

void SkipCraftPresenter::ShowSkipCraftWindow(int32_t slotId) {
  // _slotId is never cleared, so a presenter opens one window in its life.
  if (_slotId) return CustomLog::LogError("window already opened");
  ICraftManager::Slot slot = _craftManager.GetCraftSlot(slotId);
  // Returns before _slotId is set, so a later call can still open the window.
  if (!slot || !slot->blueprint()) return;
  _slotId = slotId;
  Ref<UpgradeTimerWindow> window = LoadWindow<UpgradeTimerWindow>();
  ProductLook product = ProductLook::Of(slot->blueprint()->template_());
  window->InitSkipCraft(product.title, product.icon);
  window->SetPrice(economy::PriceFactories::FromSkipCraftByEnergy(*slot));
  window->SetHardPrice(economy::PriceFactories::FromSkipCraftByHard(*slot));
  window->InitTimer(slot->timerId(), false);
  window->onSpeedUp.Add(this, &SkipCraftPresenter::OnSpeedUp);
  window->onHardSpeedUp.Add(this, &SkipCraftPresenter::OnSpeedUp);
  window->onComplete.Add(this, &SkipCraftPresenter::OnComplete);
  window->onClosed.Add(this, &SkipCraftPresenter::OnWindowClosed);
  // The listener holds the window itself and may run when that is already closing, hence the
  // tests.
  slot->onStatusUpdated.Add(this, [window](CraftSlotModel& now) {
    // If the server refuses the craft, the slot becomes empty.
    if (now.SlotIsEmpty() && window && !window->isClosing()) window->Close();
  });
  window->Show();
}

void SkipCraftPresenter::OnSpeedUp(const PriceContainer& price) {
  if (!_priceService.CanPay(price))
    return _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningHelper::GetWarningByPrice(price)));
  // If the craft has made more products than usual, they stay in the slot, so that the player notices them.
  ICraftManager::Slot slot = _craftManager.GetCraftSlot(*_slotId);
  // `multicrafted` is read after the speedup, and without a successful speedup nothing is claimed.
  if (_craftManager.CraftSpeedup(*_slotId, price) && !slot->multicrafted()) OnComplete();
}

void SkipCraftPresenter::OnComplete() { _craftManager.CraftClaimRequest(*_slotId); }

}  // namespace craft_gui
