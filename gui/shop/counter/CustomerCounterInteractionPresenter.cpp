/*
 * Runs one deal at the counter: it shows the deal in the window, passes button presses on to it,
 * and ends it by a commit, a refusal or a plain close. Changes in the deal, the player's energy
 * and the craft slots set a flag, and TickTack then redraws the window from the current state.
 * Commit and OnCancel detach the presenter before they tell their listeners, and then leave the
 * window to the next customer or close it. The lock popup, the item picker and the button
 * animation may answer later than that, so their callbacks check isAttached.
 */
#include "gui/shop/counter/CustomerCounterInteractionPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/craft/blueprints/BlueprintItem.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/CraftSlotModel.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/customers/bubbles/CustomersTransactionBubbles.h"
#include "game/customers/deals/Transactions.h"
#include "game/customers/models/Visitor.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/player/resources/IResourceService.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "gui/controls/GUIUtils.h"
#include "gui/craft/info/BlueprintItemInfoPresenter.h"
#include "gui/craft/slots/SkipCraftPresenter.h"
#include "gui/shop/counter/CustomerOfferPresenter.h"
#include "gui/shop/counter/CustomerTalentsIndicatorsHelper.h"
#include "gui/shop/counter/DealStreak.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace shop_gui {

using Action = CustomerActionType;
using Deal = customers::OfferTransaction;

CustomerCounterInteractionPresenter::CustomerCounterInteractionPresenter(
    CustomerCounterInteractionWindowReuseContainer& windows, Bubbles& bubbles,
    CustomerTalentsIndicatorsHelper& indicators, DealStreak& streak, inventory::IInventoryManager& inventory,
    player::IResourceService& resources, craft::IBlueprintManager& blueprints, craft::ICraftManager& crafts,
    ITickTackManager& ticks, IRKCommandDispatcher& dispatcher, std::shared_ptr<Deal> deal)
    : CounterPresenter(windows, bubbles),
      _indicators(indicators),
      _streak(streak),
      _inventory(inventory),
      _blueprints(blueprints),
      _crafts(crafts),
      _ticks(ticks),
      _deal(std::move(deal)) {
  ticks.Register(this);
  Hear(dispatcher.onPreSync, {this, &CustomerCounterInteractionPresenter::RealClose});
  Hear(_deal->stateUpdated, {this, &CustomerCounterInteractionPresenter::QueueToUpdateView});
  Hear(resources.OnChangeResource, {this, &CustomerCounterInteractionPresenter::OnChangeResource});
  crafts.onSlotChanged.AddListener(this, &CustomerCounterInteractionPresenter::OnSlotChanged);
  HearButtons();
  _window->Init(customerType(), _deal.get());
  // Filled in directly rather than queued, so that a reused window is shown with this deal's
  // content. ShowWindow comes last because it may call the virtual OnShow, which relies on this
  // class's members.
  UpdateView();
  ShowWindow();
}

void CustomerCounterInteractionPresenter::HearButtons() {
  Hear(_window->OnConfirm, {this, &CustomerCounterInteractionPresenter::OnConfirm});
  Hear(_window->OnCancel, {this, &CustomerCounterInteractionPresenter::OnCancel});
  Hear(_window->OnSurcharge, {_deal.get(), &Deal::IncreasePrice});
  Hear(_window->OnPayMore, {_deal.get(), &Deal::IncreasePrice});
  Hear(_window->OnDiscount, {_deal.get(), &Deal::ReducePrice});
  Hear(_window->OnPayLess, {_deal.get(), &Deal::ReducePrice});
  Hear(_window->OnTalk, {_deal.get(), &Deal::SmallTalk});
  Hear(_window->OnChangeItem, {_deal.get(), &Deal::ChangeItem});
  Hear(_window->OnChoose, {this, &CustomerCounterInteractionPresenter::OnChooseItemForChange});
  Hear(_window->OnCraft, {this, &CustomerCounterInteractionPresenter::OpenBlueprintInfo});
  Hear(_window->OnClaimCraft, {this, &CustomerCounterInteractionPresenter::OnClaimCraft});
}

CustomerType CustomerCounterInteractionPresenter::customerType() const { return _deal->visitor()->type(); }
customers::BuyerTransaction* CustomerCounterInteractionPresenter::buyerDeal() const {
  return dynamic_cast<customers::BuyerTransaction*>(_deal.get());
}

// Also called when the player returns from another window, where his goods may have changed.
void CustomerCounterInteractionPresenter::OnShow() {
  if (auto* buyer = buyerDeal()) buyer->ClearCurrentItemToChange();
  QueueToUpdateView();
  _window->StartButtonsAnimation({this, &CustomerCounterInteractionPresenter::ScheduleDiscountEffect});
  _discountEffect.Kill();
}

void CustomerCounterInteractionPresenter::Deinit() {
  // The base removes the listeners, which also makes isAttached false. The queued update and the
  // effect must go too, because both use _window, which may be null by the time they run.
  CounterPresenter::Deinit();
  _ticks.Unregister(this);
  _needToUpdateView = false;
  _discountEffect.Kill();
}

// The streak ends with the window and not with the deal, so it runs on while customers follow one
// another.
void CustomerCounterInteractionPresenter::OnRealClose() { _streak.End(); }

// ---- the content of the window

void CustomerCounterInteractionPresenter::OnChangeResource(ResourceType type, int64_t) {
  if (type == ResourceType::energy) QueueToUpdateView();
}

void CustomerCounterInteractionPresenter::TickTack() {
  // Cleared before the update, so that a change raised during it is kept for the next tick. Ten
  // events between two ticks cost one redraw.
  if (!std::exchange(_needToUpdateView, false)) return;
  if (_deal->resolved()) return RealClose();
  UpdateView();
  TryShowIndicator();
}

void CustomerCounterInteractionPresenter::UpdateView() {
  UpdateButtons();
  const inventory::InventoryItem& item = *_deal->item();
  auto stack = _inventory.GetStackFor(item.ident(), item.rarity());
  _window->UpdateItem(item, stack ? stack->count : 0, _deal->itemCount());
  _window->UpdatePrice(_deal->price(), _deal->priceState(), _deal->isVip(),
                       customerType() == CustomerType::gambler);
  _window->UpdateSmallTalkPrice(_deal->smallTalkPrise());
  if (auto* buyer = buyerDeal())
    if (const auto& offer = buyer->currentDefaultItemToChange())
      _window->UpdateDefaultChangeItem(*offer->item, offer->priceCoefficient > 1);
  UpdateTradingBuff();
}

void CustomerCounterInteractionPresenter::UpdateButtons() {
  // Runs over all actions, not just this deal's, because a reused window still carries the button
  // states of the previous deal.
  for (Action action : EnumValues<Action>())
    _window->SetButtonVisibleState(action, _deal->IsActionAllowed(action));
  for (Action action : _deal->possibleActions()) {
    std::optional<customers::UnavailabilityReason> reason = _deal->GetUnavailabilityReason(action);
    _window->SetEnergyPrice(action, _deal->GetEnergyPrice(action));
    if (reason) _window->SetWarningCodeText(action, *reason);
    _window->SetButtonInteractiveState(action, !reason, reason);
  }
  std::shared_ptr<craft::BlueprintItem> blueprint = BlueprintInPlaceOfSale();
  std::shared_ptr<craft::CraftSlotModel> atWork = blueprint ? SlotAtWork() : nullptr;
  _window->SetButtonVisibleState(Action::sell_item, !blueprint);
  // Craft and claim exclude each other. With a blueprint and no slot at work, craft gets the
  // blueprint and claim is hidden. With a slot at work, craft gets null and claim is shown, marked
  // as finished or not. Without a blueprint both are off.
  _window->SetCraftVisibilityState(atWork ? nullptr : blueprint.get());
  _window->SetClaimVisibilityState(atWork != nullptr, atWork && atWork->isProgressCompleted());
}

void CustomerCounterInteractionPresenter::UpdateTradingBuff() {
  LazyInjection<towndefence::ITownDefenceMetaManager> defence;
  _window->SetTradingBuff(_deal->isDefenceAmount() && defence->IsTransacktionBuffed(customerType()));
}

void CustomerCounterInteractionPresenter::TryShowIndicator() {
  // Shows one entry per update, and the others wait for later updates. An entry is removed even if
  // the window has no view for its action, so it can't block the queue.
  if (_deal->nonIndicatedServerThrow.empty()) return;
  Action action = _deal->nonIndicatedServerThrow.front();
  _deal->nonIndicatedServerThrow.pop_front();
  if (auto view = _window->GetViews(action)) _indicators.ShowForAction(action, view->transform().position());
}

void CustomerCounterInteractionPresenter::ScheduleDiscountEffect() {
  if (!isAttached()) return;
  // Kept in a member so that Deinit can stop it during the delay. Otherwise the callback could run
  // after _window has been given up.
  _discountEffect =
      Sequence(this)
          .AppendInterval(CustomerTalentsIndicatorsHelper::DISCOUNT_SELL_PRICE_EFFECT_DELAY)
          .Append([this] {
            _indicators.ShowDiscountSellPriceEffectIfExist(*_deal, _window->talentPriceEffectAnchor());
          });
}

// ---- ending the deal

void CustomerCounterInteractionPresenter::OnConfirm() {
  auto stack = _inventory.GetStackFor(*_deal->item());
  // The lock matters for goods that leave the inventory. A seller brings goods in, and without a
  // stack, or with a count of 0, there is nothing to warn about.
  if (customerType() == CustomerType::seller || !stack || stack->count == 0 || !stack->item->isLocked())
    return Commit();
  auto unlockAndSell = [this, item = stack->item] {
    // The deal can end while the popup is open, for example by a sync. The item must then stay
    // locked, so the check comes before both steps.
    if (!isAttached()) return;
    _inventory.SetLock(*item, false);
    Commit();
  };
  GUIUtils::ShowLockedItemWarningPopup(stack->item->template_(), stack->item->rarity(),
                                       {this, unlockAndSell});
}

void CustomerCounterInteractionPresenter::Commit() {
  // A failed commit leaves the window and its listeners as they are, so the player can go on with
  // the deal.
  if (!_deal->TryCommit()) return;
  // Must come before onConfirm. Its listener removes the customer's bubble, and
  // OnCustomerCountChanged would then close the window instead of leaving it for the next
  // customer.
  Deinit();
  onConfirm.Raise();
  // Counted before moving on, because Rotate and RealClose may end the streak.
  _streak.Count(customerType());
  if (customerType() == CustomerType::gambler)
    RealClose();
  else
    Rotate(false, customers::ITradeBubble::CustomerTag);
}

void CustomerCounterInteractionPresenter::OnCancel() {
  _deal->Cancel();
  // Detaches before the bubble is removed, as in Commit. A refusal isn't counted for the streak,
  // but it ends the streak only if the window closes.
  Deinit();
  onCancel.Raise();
  Rotate(false, customers::ITradeBubble::CustomerTag);
}

// ---- suggesting another item

void CustomerCounterInteractionPresenter::OnChooseItemForChange() {
  if (!buyerDeal())
    return CustomLog::LogError(Format("changing item is not available for {0}", _deal->description()));
  std::vector<inventory::IInventoryManager::Stack> stacks;
  for (const Deal::ItemPtr& item : buyerDeal()->GetRelevantItemsToChange())
    stacks.push_back(_inventory.GetStackFor(*item));
  auto picker = NewPresenter<CustomerOfferPresenter>();
  picker->onSelectInventoryItem.Add(this, &CustomerCounterInteractionPresenter::OnSelectInventoryItem);
  picker->ShowWindow(std::move(stacks), _deal->visitor());
}

void CustomerCounterInteractionPresenter::OnSelectInventoryItem(const Deal::ItemPtr& item) {
  if (!isAttached()) return;
  // There is a buyer here, because the picker is opened for buyers alone. The choice is stored
  // first, so that it is in place when ChangeItem runs.
  buyerDeal()->SetDefaultItemToChange(item);
  _deal->ChangeItem();
}

// ---- crafting the item

std::shared_ptr<craft::BlueprintItem> CustomerCounterInteractionPresenter::BlueprintInPlaceOfSale() const {
  const BlueprintTemplate* recipe = _deal->item()->template_().blueprint;
  // Crafting takes the place of the sale just when the sale is allowed and a missing item is what
  // prevents it. If nothing prevents it, the empty optional differs from MissingItem, so the
  // result is null as well.
  if (!recipe || !_deal->IsActionAllowed(Action::sell_item) ||
      _deal->GetUnavailabilityReason(Action::sell_item) != customers::UnavailabilityReason::MissingItem)
    return nullptr;
  return _blueprints.GetPurchasedBlueprint(recipe->ident);
}

// The craft slot that makes this deal's good, or null. Of several, the one with the highest progress, so that
// a finished good comes first.
std::shared_ptr<craft::CraftSlotModel> CustomerCounterInteractionPresenter::SlotAtWork() const {
  using craft::CraftHelpers;
  const BlueprintTemplate* recipe = _deal->item()->template_().blueprint;
  if (!recipe) return nullptr;
  return CraftHelpers::CraftSlotWithMinDuration(
      CraftHelpers::CraftSlotByBlueprintIdent(_crafts, recipe->ident));
}

void CustomerCounterInteractionPresenter::OpenBlueprintInfo() {
  const BlueprintTemplate* recipe = _deal->item()->template_().blueprint;
  std::shared_ptr<craft::BlueprintItem> blueprint =
      recipe ? _blueprints.GetUnlockedBlueprint(*recipe) : nullptr;
  if (!blueprint) return;
  auto info = NewPresenter<craft_gui::BlueprintItemInfoPresenter>();
  // Closes the counter, but neither commits nor cancels the deal.
  info->blueprintCrafted.Add(this, [this](bool) { RealClose(); });
  info->ShowWindow(blueprint, {}, true);
}

void CustomerCounterInteractionPresenter::OnClaimCraft() {
  // Queued first, so that an outdated button is redrawn even if the slot is gone.
  QueueToUpdateView();
  std::shared_ptr<craft::CraftSlotModel> slot = SlotAtWork();
  if (!slot) return;
  if (slot->isProgressCompleted()) return _crafts.CraftClaimRequest(slot->slotId());
  auto skip = NewPresenter<craft_gui::SkipCraftPresenter>();
  skip->onClosed.Add(this, &CustomerCounterInteractionPresenter::QueueToUpdateView);
  skip->ShowSkipCraftWindow(slot->slotId());
}

}  // namespace shop_gui
