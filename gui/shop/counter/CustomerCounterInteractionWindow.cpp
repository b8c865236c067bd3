/*
 * Fills the counter's deal window with the good, its price and the buttons, and turns taps into
 * events. Both Init overloads go through InitDeal, which resets the card and rebuilds the map from
 * action to button view. The setters that take an action find their view in that map, so they do
 * nothing before the first Init. The same window serves one customer after another, so whatever an
 * Init or update leaves alone keeps its look from the previous deal.
 */
#include "gui/shop/counter/CustomerCounterInteractionWindow.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/quests/QuestDealWrapper.h"
#include "core/commands/time/TimeUtils.h"
#include "core/container/LazyInjection.h"
#include "engine/input/InputModule.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "game/craft/blueprints/BlueprintItem.h"
#include "game/inventory/goods/InventoryItem.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/RarityHelpers.h"
#include "gui/controls/RarityImage.h"
#include "gui/controls/panels/ProductCardContainerView.h"
#include "gui/core/GUITriggers.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace shop_gui {
namespace {

using enum CustomerActionType;

const TransactionButtonTextColors& Colors() { return GUIConstants::settings().transactionButtonTextColors; }
// Only a gain needs its sign added: 5 gives "+5", while -5 and 0 are printed as they are.
std::string Signed(int32_t energy) { return Format(energy > 0 ? "+{0}" : "{0}", energy); }

}  // namespace

void CustomerInteractionWindowBottomContainer::SetLeftRightButtonsVisualState(bool usable) {
  CanvasGroupExtension::Show(_leftButtonRoot, usable);
  CanvasGroupExtension::Show(_rightButtonRoot, usable);
}

void CustomerCounterInteractionWindow::OnCreated() {
  // The clicks are wired here and not in InitDeal, which runs again for every deal.
  _confirmButtonView->button()->AddClickListener(this, OnConfirm);
  _cancelButtonView->button()->AddClickListener(this, OnCancel);
  _surchargeButtonView->button()->AddClickListener(this, OnSurcharge);
  _discountButtonView->button()->AddClickListener(this, OnDiscount);
  _payLessButtonView->button()->AddClickListener(this, OnPayLess);
  _payMoreButtonView->button()->AddClickListener(this, OnPayMore);
  _talkButtonView->button()->AddClickListener(this, OnTalk);
  _changeItemButtonView->button()->AddClickListener(this, OnChangeItem);
  // Ignores a quick second tap, because the window may already show the next customer or another good.
  for (Event<>* answer :
       {&OnConfirm, &OnCancel, &OnChangeItem, &OnSurcharge, &OnDiscount, &OnPayLess, &OnPayMore, &OnTalk})
    answer->Add(this, &InputModule::RenewTapped);
  // The buttons from here on aren't in the list above, so their taps don't go through RenewTapped.
  _chooseItemButton->onClick.Add(this, [this] { OnChoose.Raise(); });
  _craftButton->AddClickListener(this, OnCraft);
  _claimButton->AddClickListener(this, OnClaimCraft);
  _waitButton->AddClickListener(this, OnWait);
  _leftButton->AddClickListener(this, OnLeft);
  _rightButton->AddClickListener(this, OnRight);
  // After a hide, the next appearance plays the animation of the whole window again, not just the
  // card's.
  onHide.Add(this, [this] { _isOnScreen = false; });
}

TopBarMode CustomerCounterInteractionWindow::uiTopBarMode() const {
  TopBarMode mode = TopBarMode::soft | TopBarMode::energy | TopBarMode::playerLevel;
  // The result depends on _isBuffed at the time of the call, so a change of the flag reaches the
  // top bar only with a new OpenWindowTrigger.
  return _isBuffed ? mode | TopBarMode::tradingBuff : mode;
}

void CustomerCounterInteractionWindow::SetTradingBuff(bool isBuffed) {
  // The new value must be stored before uiTopBarMode() is read below. An unchanged value sends no
  // command.
  if (std::exchange(_isBuffed, isBuffed) == isBuffed) return;
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
      OpenWindowTrigger{.topBarMode = uiTopBarMode(), .uiMode = uiMode()});
}

// For the next customer only the card is animated. The rest of the window doesn't move, so that the buttons
// stay under the player's finger.
void CustomerCounterInteractionWindow::PlayAppearAnimation(Delegate<> onComplete) {
  // The exchange returns the old flag and sets it in one step: false on the first appearance, true
  // for each following customer until the window hides.
  if (std::exchange(_isOnScreen, true))
    _nextDealAnim->Init(std::move(onComplete));
  else
    GUIDialog::PlayAppearAnimation(std::move(onComplete));
}

// The part that customers and quests share. The action in confirm is the one that the confirm
// button stands for during this deal.
void CustomerCounterInteractionWindow::InitDeal(bool isSeller, bool isGambler, Action confirm,
                                                const TransactionButtonView::Provider& reasons) {
  _productCardContainerView->SetView(isSeller, isGambler);
  _productCardContainerView->ResetPriceBackground();
  SetGambler(isGambler);
  // Without this, the first price of the new deal would be compared with the last one of the
  // previous deal and animated as if it had changed.
  _shownPrice.reset();
  // Named from the player's side: a seller's good is bought, anything else is sold.
  _confirmButtonView->title->SetText(
      Localized(isSeller ? "gui/window/trade/button/buy" : "gui/window/trade/button/sell"));
  // The whole map is replaced, so only one of buy_item and sell_item has an entry. With a buyer,
  // sell_item leads to the confirm button and buy_item finds no view.
  _actionButtonCache = {{confirm, _confirmButtonView},        {surcharge, _surchargeButtonView},
                        {discount, _discountButtonView},      {roll_energy, _talkButtonView},
                        {change_item, _changeItemButtonView}, {cancel, _cancelButtonView},
                        {pay_more, _payMoreButtonView},       {pay_less, _payLessButtonView}};
  for (const auto& [action, view] : _actionButtonCache) view->Init(action, reasons);
}

// ---- the good's card

void CustomerCounterInteractionWindow::Init(CustomerType customerType,
                                            const TransactionButtonView::Provider& reasons) {
  // Gamblers count as buyers here, because only the seller type makes the player buy.
  bool isSeller = customerType == CustomerType::seller;
  InitDeal(isSeller, customerType == CustomerType::gambler, isSeller ? buy_item : sell_item, reasons);
  // These three lines bring back the parts that the overload for quests may have hidden. Without
  // them, a customer who follows a quest giver could get a card with no count, type icon or tier.
  _productCardContainerView->SetInventoryCountVisibilityState(true);
  _itemTypeIcon->object().SetActive(true);
  _itemTierGroup->SetAlpha(1);
}

void CustomerCounterInteractionWindow::UpdateItem(const Item& item, int32_t inventoryCount,
                                                  int32_t dealCount) {
  const InventoryItemTemplate& good = item.template_();
  GUIConstants::LoadInventoryItemIcon(_itemIcon, good.sprite);
  RarityImage::SetImageRarityMaterial(_itemIcon, item.rarity(), RarityImage::OutlineWeight::thick);
  GUIConstants::LoadFilterIcon(_itemTypeIcon, item.subtype());
  _rarityIconController->SetRarity(item.rarity());
  _itemLevel->SetText(std::to_string(item.tier()));
  SetCount(dealCount);
  _productCardContainerView->SetItemName(Localized(good.client.title));
  _productCardContainerView->SetItemNameColor(RarityHelpers::GetRarityColor(item.rarity()));
  _productCardContainerView->SetItemInventoryCount(inventoryCount, 1);
  // A good may have no blueprint, so the pointer is tested before isUpgradable() is called. Such a
  // good gets false.
  _productCardContainerView->SetTierBackColor(good.blueprint && good.blueprint->isUpgradable());
}

void CustomerCounterInteractionWindow::UpdatePrice(int64_t price, customers::PriceState state, bool isVip,
                                                   bool isGambler) {
  ProductCardContainerView& card = *_productCardContainerView;
  SetPrice(price);
  card.SetVip(isVip);
  SetGambler(isGambler);
  // The first match wins. A gambler's look hides whether the price went up or down, and isVip
  // affects the price's icon and background only if the price is neither reduced nor increased.
  if (isGambler)
    card.SetGamblerPriceIconAndBackColor();
  else if (state == customers::PriceState::reduced)
    card.SetPriceDownIconAndBackColor();
  else if (state == customers::PriceState::increased)
    card.SetPriceUpIconAndBackColor();
  else
    card.SetNormalPriceIconAndBackColor(isVip);
}

void CustomerCounterInteractionWindow::SetPrice(int64_t price) {
  _productCardContainerView->price()->SetText(
      TextValueFormatter::FormatNumerical(price, {.shortValue = true}));
  _productCardContainerView->UpdatePriceBackgroundSize();
  // Animates only a change within the same deal. With no price shown yet, value_or(price) equals
  // the new price and nothing moves; 100 followed by 120 plays the animation, and 120 followed by
  // 120 doesn't.
  if (std::exchange(_shownPrice, price).value_or(price) != price) _priceAnim->Init();
}

void CustomerCounterInteractionWindow::SetGambler(bool isGambler) {
  _gamblerEnergyGroup->SetAlpha(isGambler ? 1 : 0);
}

void CustomerCounterInteractionWindow::SetCount(int32_t count) {
  _itemsCount->SetText(Format("x{0}", count));
  // A single good shows no "x1".
  _itemsCount->object().SetActive(count > 1);
}

Vector3 CustomerCounterInteractionWindow::talentPriceEffectAnchor() const {
  return _talentPriceEffectAnchor->transform().position();
}

void CustomerCounterInteractionWindow::Init(QuestDealWrapper& deal) {
  ProductCardContainerView& card = *_productCardContainerView;
  // The confirm button is always registered as buy_item, even if the quest giver is the buyer and
  // the title says sell. Callers must therefore use buy_item to reach it in any quest deal.
  InitDeal(!deal.isBuyer(), false, buy_item, {});
  // The previous customer may have left the sign on.
  SetTradingBuff(false);
  const QuestDealWrapper::Goods& goods = deal.goods();
  GUIConstants::LoadRewardSprite(_itemIcon, goods.type, goods.ident);
  RarityImage::SetImageRarityMaterial(_itemIcon, goods.rarity, RarityImage::OutlineWeight::thick);
  _rarityIconController->SetRarity(goods.rarity);
  _itemLevel->SetText(std::to_string(deal.itemTier()));
  // Tier 0 means that there is no tier to show, so the group turns transparent although its text
  // has been set.
  _itemTierGroup->SetAlpha(deal.itemTier() != 0 ? 1 : 0);
  _itemTypeIcon->object().SetActive(!deal.subtype().empty());
  if (!deal.subtype().empty()) GUIConstants::LoadFilterIcon(_itemTypeIcon, deal.subtype());
  SetCount(deal.displayCount());
  UpdateInventoryCount(deal);  // also sets deal.rarityItem()
  card.SetItemName(deal.localizedTitleString());
  // Has to come after UpdateInventoryCount, which provides this item. Without an item, the name is
  // white.
  card.SetItemNameColor(deal.rarityItem() ? RarityHelpers::GetRarityColor(*deal.rarityItem())
                                          : Color::White());
  card.SetTierBackColor(false);
  card.SetVip(false);
  // The icon of coins, or of a champion's rank experience if the customer pays with that.
  card.SetQuestGiverPriceIcon(deal.champ().empty() || !deal.isBuyer(), deal.champ());
  SetPrice(deal.displayPrice());
}

// Sets visibility and number together, so it can also be called alone to refresh the count while
// the deal is open.
void CustomerCounterInteractionWindow::UpdateInventoryCount(QuestDealWrapper& deal) {
  bool isCounted = deal.CanShowInventoryCount();
  _productCardContainerView->SetInventoryCountVisibilityState(isCounted);
  if (isCounted)
    _productCardContainerView->SetItemInventoryCount(deal.GetInventoryCountToShow(), deal.displayCount());
}

// ---- the buttons

Ref<TransactionButtonView> CustomerCounterInteractionWindow::GetViews(Action action) const {
  // Null is a normal result here: it means that the action has no button in this deal. Callers
  // have to test for it.
  auto found = _actionButtonCache.find(action);
  return found == _actionButtonCache.end() ? nullptr : found->second;
}

void CustomerCounterInteractionWindow::SetButtonVisibleState(Action action, bool visible) {
  if (auto view = GetViews(action)) view->object().SetActive(visible);
}

void CustomerCounterInteractionWindow::SetEnergyPrice(Action action, int32_t price) {
  auto view = GetViews(action);
  if (!view) return;
  view->SetEnergyPriceContainer(price != 0 || action == roll_energy);
  // A cost of 10 arrives as -10 and gets the negative colour, a gain of 5 is shown as "+5" in the
  // normal one.
  view->SetEnergyPriceText(Signed(price), price > 0 ? Colors().normal : Colors().negative);
}

void CustomerCounterInteractionWindow::SetButtonInteractiveState(Action action, bool interactive,
                                                                 std::optional<Reason> reason) {
  auto view = GetViews(action);
  if (!view) return;
  view->SetInteractive(interactive);
  // Enabling a button doesn't undo what the lines below did earlier: a hidden button or energy
  // price stays hidden until SetButtonVisibleState or SetEnergyPrice shows it again.
  if (interactive) return;
  // Talking is exempt, because its energy field shows the result once it is done.
  if (reason == Reason::AlreadyDone && action != roll_energy) view->SetEnergyPriceContainer(false);
  // The button for another good stays visible only if energy is what's missing. With any other
  // reason, or with none given, it disappears.
  if (reason == Reason::FeatureLock || (action == change_item && reason != Reason::Energy))
    view->object().SetActive(false);
}

void CustomerCounterInteractionWindow::SetWarningCodeText(Action action, Reason reason) {
  // The names complete the localisation key, so InventoryIsFull reads
  // "gui/window/trade/button_warning/inventory_full". Other reasons give null and leave the button
  // as it is.
  const char* name = reason == Reason::InventoryIsFull ? "inventory_full"
                     : reason == Reason::NotEnoughSoft ? "not_enough_soft"
                     : reason == Reason::MissingItem   ? "no_required_item"
                                                       : nullptr;
  if (name) SetWarningLocalizedText(action, Localized(Format("gui/window/trade/button_warning/{0}", name)));
}

void CustomerCounterInteractionWindow::SetWarningLocalizedText(Action action, const std::string& text) {
  if (auto view = GetViews(action); view && !text.empty()) view->SetWarningText(text);
}

void CustomerCounterInteractionWindow::SetWarningPopupCode(Action action, WarningCode code) {
  if (auto view = GetViews(action)) view->SetWaningPopupCode(code);
}

// An empty result means that the player hasn't talked to this customer yet, which differs from a
// result of 0.
void CustomerCounterInteractionWindow::UpdateSmallTalkPrice(std::optional<int32_t> result) {
  TransactionButtonView& talk = *_talkButtonView;
  _talkResultIcon->object().SetActive(result.has_value());
  if (!result) {
    talk.title->SetText(Localized("gui/window/trade/button/talk"));
    return talk.SetEnergyPriceText("???", Colors().normal);
  }
  // Zero counts as a success: the title and icon are the good ones, but the energy is hidden. A
  // result of 5 shows "+5" in the positive colour, and -5 shows "-5" with the title for a failure.
  bool wentWell = *result >= 0;
  // The button may have been hidden before, but the result has to be seen.
  talk.object().SetActive(true);
  talk.title->SetText(Localized(wentWell ? "gui/window/trade/talk/success" : "gui/window/trade/talk/fail"));
  talk.SetEnergyPriceContainer(*result != 0);
  talk.SetEnergyPriceText(Signed(*result), wentWell ? Colors().positive : Colors().negative);
  GOUtils::LoadAddressableIcon(_talkResultIcon, wentWell ? _likeSprite : _dislikeSprite);
}

void CustomerCounterInteractionWindow::UpdateDefaultChangeItem(const Item& item, bool isVip) {
  const Ref<Image>& icon = _changeItemButtonView->icon;
  GUIConstants::LoadInventoryItemIcon(icon, item.template_().sprite);
  RarityImage::SetImageRarityMaterial(icon, item.rarity(), RarityImage::OutlineWeight::large);
  _changeItemVipGroup->SetAlpha(isVip ? 1 : 0);
}

void CustomerCounterInteractionWindow::SetCraftVisibilityState(const craft::BlueprintItem* blueprint) {
  _craftButton->object().SetActive(blueprint != nullptr);
  // The duration can be read only if there is a blueprint. Otherwise the old text stays, and the
  // button is hidden.
  if (blueprint) _craftTime->SetText(TimeUtils::ToTimeString(blueprint->duration().value(), true));
}

void CustomerCounterInteractionWindow::SetClaimVisibilityState(bool visible, bool isReady) {
  _claimButton->object().SetActive(visible);
  // One button serves both cases and raises OnClaimCraft for either, so the listener must find out
  // itself whether the craft is ready.
  _claimText->SetText(Localized(isReady ? "gui/general/button/claim" : "gui/general/button/speed_up"));
}

void CustomerCounterInteractionWindow::StartButtonsAnimation(Delegate<> onComplete) {
  // Inactive elements are sorted out before the start, so the visibility of the buttons has to be
  // settled before this method is called.
  _buttonsAnim->UnUseNotActiveElements();
  _buttonsAnim->Init(std::move(onComplete));
}

}  // namespace shop_gui
