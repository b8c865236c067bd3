/*
 * Runs the deal with a quest giver in the counter's window. The constructor fills the window,
 * forbids the confirm button if the player can't pay or lacks room, and then listens for taps.
 * Confirming starts Pay, a coroutine that takes the price, closes the window and raises onConfirm.
 */
#include "gui/shop/counter/QuestGiverTransactionPresenter.h"

#include "core/commands/payloads/quests/QuestDealWrapper.h"
#include "game/economy/prices/IInventoryItemsPriceServiceExtension.h"
#include "game/economy/prices/IPriceService.h"
#include "game/inventory/IStashLimitService.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/player/resources/IResourceService.h"
#include "gui/localisation/Texts.h"

namespace shop_gui {

using Action = CustomerActionType;

QuestGiverTransactionPresenter::QuestGiverTransactionPresenter(
    CustomerCounterInteractionWindowReuseContainer& windows, Bubbles& bubbles, economy::IPriceService& prices,
    economy::IInventoryItemsPriceServiceExtension& payments, inventory::IInventoryManager& inventory,
    inventory::IStashLimitService<InventoryItemTemplate>& room, player::IResourceService& resources,
    const std::shared_ptr<QuestDealWrapper>& deal, bool isCancelable)
    : CounterPresenter(windows, bubbles), _payments(payments), _deal(deal) {
  _window->Init(*_deal);
  // Must come before the checks below, because it enables the confirm button that they may forbid.
  UpdateView(isCancelable);
  if (!prices.CanPay(_deal->Price())) {
    // A buyer is paid in goods and a seller in coins, so the same failed check needs different
    // warnings.
    if (_deal->isBuyer())
      Forbid("gui/window/trade/button_warning/not_enough_items", WarningCode::not_enough_items);
    else
      Forbid("gui/window/trade/button_warning/not_enough_soft", WarningCode::not_enough_soft);
  }
  // With a limit of 50 and 48 items, a deal for 2 still fits, but one for 3 is forbidden.
  if (_deal->CheckInventoryLimit() && room.overallLimit() < inventory.GetItemsCount() + _deal->displayCount())
    Forbid("gui/window/trade/button_warning/inventory_full", WarningCode::inventory_is_full);

  Hear(_window->OnConfirm, {this, &QuestGiverTransactionPresenter::OnConfirm});
  Hear(_window->OnCancel, {this, &QuestGiverTransactionPresenter::OnCancel});
  if (!_deal->isBuyer() && _deal->CanShowInventoryCount())
    Hear(resources.OnChangeResource, {this, &QuestGiverTransactionPresenter::OnChangeResources});
  ShowWindow();
}

void QuestGiverTransactionPresenter::UpdateView(bool isCancelable) {
  // Hides whatever buttons the previous customer had, too.
  for (Action action : EnumValues<Action>())
    _window->SetButtonVisibleState(action, action == Action::buy_item || action == Action::cancel);
  _window->SetCraftVisibilityState(nullptr);
  _window->SetClaimVisibilityState(false);
  _window->SetButtonInteractiveState(Action::buy_item, true);
  _window->SetButtonInteractiveState(Action::cancel, isCancelable);
  _window->SetEnergyPrice(Action::buy_item, _deal->energyCount());
  _window->SetEnergyPrice(Action::cancel, 0);
}

void QuestGiverTransactionPresenter::Forbid(std::string_view textKey, WarningCode warning) {
  _window->SetButtonInteractiveState(Action::buy_item, false);
  _window->SetWarningLocalizedText(Action::buy_item, Localized(textKey));
  _window->SetWarningPopupCode(Action::buy_item, warning);
}

void QuestGiverTransactionPresenter::OnConfirm() {
  // A payment that is still running makes further taps do nothing.
  if (_payment.expired()) Pay();
}

// The payment goes on even if the window closes meanwhile. If the quest has ended by then, onConfirm has no
// listeners, and the player gets back what he has paid.
IBrambleTask<> QuestGiverTransactionPresenter::Pay() {
  auto stay = Stay();
  // The value is never read; only the lifetime counts. The coroutine owns the pointer, so _payment
  // expires however Pay ends.
  const auto payment = std::make_shared<bool>();
  _payment = payment;
  std::vector<PriceContainer> price{_deal->Price()};
  _deal->refund = co_await _payments.TryPayWithAskingPermissionsAwaitable(price, {});
  // No refund function means that nothing was paid. The window stays open, and the player can
  // confirm again.
  if (!_deal->refund) co_return;
  RealClose();
  if (onConfirm.empty())
    _deal->refund();
  else
    onConfirm.Raise();
}

void QuestGiverTransactionPresenter::OnCancel() {
  // Cancelling has to wait until the payment has ended.
  if (!_payment.expired()) return;
  RealClose();
  onCancel.Raise();
}

}  // namespace shop_gui
