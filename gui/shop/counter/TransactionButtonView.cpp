/*
 * Drives a deal button's energy line, its locked look and the warning that a tap brings up. Init
 * binds it to an action and to the provider that knows why actions are unavailable. The view
 * registers itself with its ButtonProxy as a lock handler, so OnButtonClicked learns whether the
 * button is locked. It asks the provider for the reason only at the time of the tap, and turns it
 * into the code of a warning.
 */
#include "gui/shop/counter/TransactionButtonView.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "game/economy/INotEnoughResourceService.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace shop_gui {
namespace {

using Reason = customers::UnavailabilityReason;

// Picks the warning by the action that was done earlier, not by the one on the button. For
// example, after a discount or pay_less the player reads already_done_discount, whichever button
// he taps.
std::string WarningAfter(std::optional<CustomerActionType> done) {
  using enum CustomerActionType;
  if (!done) return NameOf(WarningCode::inventory_is_full);
  if (done == surcharge || done == pay_more) return NameOf(WarningCode::already_done_surcharge);
  if (done == discount || done == pay_less) return NameOf(WarningCode::already_done_discount);
  if (done == roll_energy) return NameOf(WarningCode::already_done);
  CustomLog::LogError(Format("Unexpected action type {0} use default", *done));
  return NameOf(ButtonLockReasons::feature_lock);
}

}  // namespace

void TransactionButtonView::Created() { _buttonProxy->AddLockHandlerStrategy(this); }

void TransactionButtonView::Init(CustomerActionType action, Provider provider) {
  _actionType = action;
  _reasonProvider = std::move(provider);
  // Without this, OnButtonClicked would go on showing the previous deal's warning on every tap.
  _customWaningPopupCode.reset();
}

void TransactionButtonView::SetEnergyPriceContainer(bool shown) {
  _energyPriceContainer->SetActive(shown);
  // Together with the energy line the label gets the smaller font, by default 40 instead of 46.
  title->SetFontSize(shown ? _withEnergyTextFontSize : _textOnlyFontSize);
}

// Swaps the error text for the icon and the price. Unlike SetWarningText, it doesn't switch on the
// container, so a caller that needs it shown must also call SetEnergyPriceContainer.
void TransactionButtonView::SetEnergyPriceText(const std::string& text, const Color& color) {
  _errorContainer->object().SetActive(false);
  _energyIconContainer->SetActive(true);
  _energyPrice->object().SetActive(true);
  _energyPrice->SetText(text);
  _energyPrice->SetColor(color);
}

void TransactionButtonView::SetWarningText(const std::string& text) {
  SetEnergyPriceContainer(true);
  _energyIconContainer->SetActive(false);
  _energyPrice->object().SetActive(false);
  _errorContainer->object().SetActive(true);
  _errorContainer->SetText(text);
}

void TransactionButtonView::SetInteractive(bool interactive) {
  // The button is locked under the reason `none`. OnButtonClicked therefore ignores the reason it
  // is given and asks the provider instead.
  _buttonProxy->SetLock(ButtonLockReasons::none, !interactive);
  for (const Ref<CanvasGroup>& group : _fadeContents) group->SetAlpha(interactive ? 1 : 0.5f);
  if (_changeButtonAdditionalButton) _changeButtonAdditionalButton->SetInteractable(interactive);
}

void TransactionButtonView::OnButtonClicked(bool isLocked, ButtonLockReasons) {
  LazyInjection<IRKCommandDispatcher> dispatcher;
  // A custom warning takes precedence over the lock state and over the provider's reason.
  if (_customWaningPopupCode)
    return dispatcher->DispatchCommand(ShowWarningTrigger::Of(*_customWaningPopupCode));
  if (!isLocked || !_reasonProvider) return;
  std::optional<Reason> reason = _reasonProvider->GetUnavailabilityReason(_actionType);
  std::string code = GetWarningCode(reason);
  // Missing energy is also reported to the economy service. The warning below is dispatched in
  // this case too.
  if (reason == Reason::Energy)
    LazyInjection<economy::INotEnoughResourceService>()->NotEnoughResource(ResourceType::energy, false);
  dispatcher->DispatchCommand(ShowWarningTrigger{.code = std::move(code)});
}

// Needs a provider, which OnButtonClicked has checked before the call.
std::string TransactionButtonView::GetWarningCode(std::optional<Reason> reason) const {
  if (reason == Reason::Energy) return NameOf(WarningCode::not_enough_energy);
  if (reason == Reason::AlreadyDone)
    return WarningAfter(_reasonProvider->GetAlreadyDoneLockReasonAction(_actionType));
  if (reason == Reason::InventoryIsFull) return NameOf(WarningCode::inventory_is_full);
  if (reason == Reason::NotEnoughSoft) return NameOf(WarningCode::not_enough_soft);
  if (reason == Reason::MissingItem) return NameOf(WarningCode::no_required_item);
  // An empty reason gets here too, because it equals none of the reasons above. The player then
  // sees the general lock warning.
  CustomLog::LogError(
      Format("Unexpected Unavailability Reason {0} use default", reason ? NameOf(*reason) : ""));
  return NameOf(ButtonLockReasons::feature_lock);
}

}  // namespace shop_gui
