/*
 * Shows a price on a button and carries a click through to the purchase. Setting a price stores
 * it, then ShowPrice chooses the text and the preset, and InitPrice sets colours, icon and amount;
 * changes of resources or of the subscription repeat parts of this. A click passes the readiness
 * predicate and the payment check before onBuy is raised. With double clicks enabled, the first
 * click starts a pulsing wait and the second one buys. `_inWaitingForApply` means that a click
 * confirms, while `_showsWaiting` means that the label shows the prompt, and the prompt can end
 * earlier.
 */
#include "gui/widgets/prices/BuyButton.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/store/AdPayloads.h"
#include "core/commands/time/TimeUtils.h"
#include "engine/input/InputModule.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "game/ads/IAdManager.h"
#include "game/data/Requirement.h"
#include "game/economy/INotEnoughResourceService.h"
#include "game/economy/prices/IPriceService.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "game/offers/OpenBank.h"
#include "game/payments/ISubscriptionManager.h"
#include "game/player/resources/IResourceService.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/InventoryCountWidget.h"
#include "gui/core/GUITriggers.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/GUIAnimationSettings.h"
#include "gui/widgets/graphics/MeshPatternDecoration.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

// The keys of the actions' texts, in the order of BuyActionType.
constexpr std::string_view ActionKeys[] = {
    "gui/general/button/speed_up",
    "gui/general/button/unlock",
    "gui/general/button/upgrade",
    "gui/general/button/upgrade_instant",
    "gui/general/injection_key",
    "gui/general/button/expand",
    "gui/general/button/instant_expand",
    "gui/window/unlock_hero_slot/button/recruit_hero",
    "gui/window/trade/button/buy",
    "gui/general/button/heal",
    "gui/general/button/heal_all",
    "gui/general/button/refill",
    "",
    "gui/general/button/repear",
    "gui/general/button/repear_all",
    "gui/window/building/button/invest",
    "gui/general/button/skip_time",
    "gui/window/guild_create/button/create",
    "gui/window/guild_rename/button/rename",
    "gui/general/clan_help/button/help",
    "gui/window/shell_game/button/retry",
    "gui/general/shell_game/button/buy",
    "gui/window/booster_open/button/open",
    "gui/general/button/restore",
    "gui/window/reroll_perk/button/reroll",
    "gui/window/siege_prepare/button/autobattle",
    "gui/window/repair/button/add_tries",
    "gui/general/button/get_reward_by_ads",
    "gui/general/button/create_instantly",
    "gui/window/wagon_end/button/buy_time",
};
// This compares the lengths alone, so the order must be kept by hand. An action added behind
// BuyAdditionalTime must also replace it here.
static_assert(std::size(ActionKeys) == size_t(BuyActionType::BuyAdditionalTime) + 1);

// If the player has too little of these, he gets a warning. For others, a window offers more.
constexpr ResourceType NotForSale[] = {ResourceType::defaultValue,   ResourceType::soft,
                                       ResourceType::energy,         ResourceType::scroll,
                                       ResourceType::enhance_pts,    ResourceType::guildcoin,
                                       ResourceType::bp_talent_coin, ResourceType::golden_scroll,
                                       ResourceType::vipcoin,        ResourceType::res_outpost_1};

const ResourceIcons& Colors() { return GUIConstants::settings().resourceIcons; }

// For SkipTimeByAds the count is a duration, so it is written as a time instead of a plain number.
std::string FormatPriceValue(int64_t value, BuyActionType actionType) {
  if (actionType == BuyActionType::SkipTimeByAds) return TimeUtils::ToTimeString(double(value), true);
  return actionType == BuyActionType::RepairByAds ? Format("{0} <sprite=18>", value) : std::to_string(value);
}

std::string ActionText(BuyActionType actionType, std::span<const std::string> subKeys,
                       const PriceContainer& price) {
  // A value outside of the table gives no text instead of a read past its end. A negative one
  // becomes a huge size_t and is caught too.
  std::string_view key = size_t(actionType) < std::size(ActionKeys) ? ActionKeys[size_t(actionType)] : "";
  if (key.empty()) return "";
  std::string text =
      subKeys.empty() ? Localized(key) : TheLocalization()->LocalizedOrKeyWithSubKeys(key, subKeys);
  // For videos the count goes into this text, because the price label is taken by ShowAdAmount.
  return price.type == RewardType::advertisement
             ? FormatLoosely(text, FormatPriceValue(price.count, actionType))
             : text;
}

// Returns nothing if the price isn't a resource or if its item doesn't name a known one.
std::optional<ResourceType> ResourceOf(const PriceContainer& price) {
  return price.type == RewardType::resource ? ParseEnum<ResourceType>(price.item) : std::nullopt;
}

// Returns how much the player has of the resource or consumable in the price. Returns nothing for other
// prices, such as videos.
std::optional<int64_t> OwnedOf(const PriceContainer& price) {
  if (price.type == RewardType::inv_misc)
    return LazyInjection<inventory::IMiscItemsManager>()->GetCount(price.item);
  std::optional<ResourceType> resource = ResourceOf(price);
  if (!resource) return {};
  return LazyInjection<player::IResourceService>()->GetResourceValue(*resource);
}

// Without a subscription service the player counts as having no premium.
bool SkipsAds() {
  LazyInjection<payments::ISubscriptionManager> subscriptions;
  return subscriptions && subscriptions->IsActive(SubscriptionType::ads_premium);
}

// Sets both sizes, because a label with best fit is bounded by the maximum and another one uses
// the font size.
void SetFont(Text& label, float size) {
  label.SetFontSize(size);
  label.SetMaxFontSize(size);
}

}  // namespace

void BuyButton::Created() {
  ButtonProxy::Created();
  if (LazyInjection<player::IResourceService> resources; resources)
    resources->OnChangeResource.Add(this, &BuyButton::OnResourcesChanges);
  AddClickListener(this, &BuyButton::OnButtonClick);
}

// ---- the price

void BuyButton::SetPrice(const Price& price, BuyActionType actionType, Predicate isReadyToBuy,
                         std::vector<std::string> additionalLocalKeys) {
  SetPriceInternal(price, actionType, std::move(isReadyToBuy), std::move(additionalLocalKeys), false);
}

void BuyButton::SetPriceWithDiscount(const Price& price, const PriceContainer& oldPrice,
                                     BuyActionType actionType, Predicate isReadyToBuy,
                                     std::vector<std::string> additionalLocalKeys) {
  // A missing or free price, or one equal to the old price, is shown without a discount.
  bool isCheaper = price && !price->IsFree() && !price->SameAs(oldPrice);
  if (isCheaper && !_oldPrice) CustomLog::LogError("no button with discount support - using default");
  bool withDiscount = isCheaper && _oldPrice;
  SetPriceInternal(price, actionType, std::move(isReadyToBuy), std::move(additionalLocalKeys), withDiscount);
  // Must come after SetPriceInternal, which records or restores the original font size.
  // SetOldPrice then picks sizes by the number of digits, and these would be lost in the other
  // order.
  if (withDiscount) SetOldPrice(oldPrice);
}

void BuyButton::SetPriceInternal(const Price& price, BuyActionType actionType, Predicate isReadyToBuy,
                                 std::vector<std::string> additionalLocalKeys, bool withDiscount) {
  // From here on there is a price, so ShowPrice can dereference it. A missing price becomes a free
  // one.
  _priceContainer = price.value_or(PriceContainer::FromFreeSoft());
  _actionType = actionType;
  _isReadyToBuy = std::move(isReadyToBuy);
  _additionalLocalKeys = std::move(additionalLocalKeys);
  for (const Ref<SceneObject>& element : _discountOnlyElements) element->SetActive(withDiscount);
  if (_description) _description->SetColor(Colors().NormalColor);
  // Undoes a font size left by an earlier discount or premium video. On the first call nothing has
  // been recorded yet, so there is nothing to restore.
  if (_priceOriginalFontSize) SetFont(*_price, *_priceOriginalFontSize);
  RemoveLock(ButtonLockReasons::requirement_not_met);
  ShowPrice();
}

void BuyButton::ShowPrice() {
  RewardType type = _priceContainer->type;
  // For other types the text and preset of the previous price stay.
  if (type != RewardType::resource && type != RewardType::advertisement && type != RewardType::inv_misc)
    return CustomLog::LogError("NOT IMPLEMENTED");
  SetActionText(ActionText(_actionType, _additionalLocalKeys, *_priceContainer));
  if (LazyInjection<payments::ISubscriptionManager> subscriptions;
      type == RewardType::advertisement && subscriptions)
    subscriptions->subscriptionUpdated.AddListener(this, &BuyButton::OnSubscriptionUpdated);
  ApplyPreset(GetPreset());
  InitPrice();
}

void BuyButton::SetActionText(std::string text) {
  _actionText = std::move(text);
  // During the wait the text is just stored, and ShowWaiting(false) writes it later. Otherwise it
  // would overwrite the prompt for the second click.
  if (_description && !_showsWaiting) _description->SetText(_actionText);
}

void BuyButton::OnResourcesChanges(ResourceType type, int64_t) {
  // A price that isn't a resource gives nullopt here, which differs from any type, so it is
  // skipped as well. The action text and the preset don't depend on the amount owned and needn't
  // be chosen again.
  if (isFree() || ResourceOf(*_priceContainer) != type) return;
  ShowOwnedCount();
  InitPrice();
}

// Premium changes what a video price shows: the request to watch gives way to the remaining uses,
// or back.
void BuyButton::OnSubscriptionUpdated(SubscriptionType type) {
  if (type != SubscriptionType::ads_premium || !_priceContainer ||
      _priceContainer->type != RewardType::advertisement)
    return;
  ShowPrice();
}

// ---- locks

void BuyButton::SetLock(const Price& price, std::string_view lockString, const Requirement* requirement,
                        ButtonLockReasons lockReasons, std::optional<Color> color) {
  _priceContainer = price;
  // Makes InitPrice keep the description opaque although the button is disabled, so that the goal
  // stays readable. RemoveLock ends this.
  _hasGoal = true;
  if (_description) _description->SetColor(color.value_or(Colors().NoEnoughColor));
  SetActionText(Localized(lockString) +
                (requirement ? Format("<color=#FFF>{0}</color>", requirement->goal) : ""));
  SetLock(lockReasons, true, requirement ? std::any(*requirement) : std::any());
  ApplyPreset(_defaultPreset);
  InitPrice();
}

void BuyButton::RemoveLock(ButtonLockReasons lockReasons) {
  _hasGoal = false;
  SetLock(lockReasons, false);
}

void BuyButton::ClearLocks() {
  ButtonProxy::ClearLocks();
  if (_description) _description->SetColor(Colors().NormalColor);
}

void BuyButton::UpdateVisualState(DisableStateMode disableStateMode, bool value) {
  ButtonProxy::UpdateVisualState(disableStateMode, value);
  // Runs until InitPrice has filled a price label for the first time, which sets `_inited`.
  // Afterwards the methods that change the price call InitPrice themselves.
  if (!_inited) InitPrice();
}

// ---- appearance

const ResourcePreset& BuyButton::GetPreset() const {
  // A preset without a background counts as not set up.
  auto orDefault = [&](const ResourcePreset& preset) -> auto& {
    return preset.background ? preset : _defaultPreset;
  };
  // The first match wins: the custom preset, then videos, then free prices, then the preset of the
  // resource.
  if (_useCustomPreset && _customActivePreset.background) return _customActivePreset;
  if (_priceContainer->type == RewardType::advertisement) return orDefault(_advertisementPreset);
  bool isMisc = _priceContainer->type == RewardType::inv_misc;
  if (!isMisc && isFree()) return orDefault(_freePreset);
  // Consumables have no resource of their own and borrow the preset of the soft currency. They
  // also skip the free preset above.
  std::optional<ResourceType> resource = isMisc ? ResourceType::soft : ResourceOf(*_priceContainer);
  auto found = std::ranges::find_if(
      _presets, [&](const ResourcePreset& preset) { return preset.resource == resource; });
  return found == _presets.end() ? _defaultPreset : *found;
}

void BuyButton::ApplyPreset(const ResourcePreset& preset) {
  if (preset.background) _background->SetSprite(preset.background);
  bool hasPattern = preset.patternColors != PatternName::none;
  const PatternColors* pattern = GUIConstants::settings().patternPalette.GetColor(preset.patternColors);
  if (_decorationPattern) {
    if (pattern) _decorationPattern->SetColorPreset(*pattern, true);
    _decorationPattern->object().SetActive(hasPattern);
  }
  if (_buttonEffect) {
    // An invisible effect keeps its old sprite. Its alpha of 0 makes InitPrice switch the effect
    // off.
    if (preset.buttonEffectColor.a > 0) _buttonEffect->SetSprite(preset.buttonEffectSprite);
    _buttonEffect->SetColor(preset.buttonEffectColor);
  }
  if (_countWidget && pattern) _countWidget->Init(pattern->borderColor);
  ShowOwnedCount();
}

void BuyButton::ShowOwnedCount() {
  if (!_countWidget) return;
  std::optional<int64_t> owned = _priceContainer ? OwnedOf(*_priceContainer) : std::nullopt;
  // A resource price without an owned count means that its item couldn't be parsed. For a video,
  // having no count is normal and just hides the widget.
  if (!owned && _priceContainer && _priceContainer->type == RewardType::resource)
    CustomLog::LogError("unexpected resource: " + _priceContainer->item);
  _countWidget->object().SetActive(owned.has_value());
  _countWidget->UpdateCount(owned.value_or(0));
}

void BuyButton::InitPrice() {
  if (!_price) return;
  _inited = true;
  bool canPay = true;
  // GetPriceColor also reports whether the player can pay. A free price skips the call, so canPay
  // stays true.
  Color color = isFree() ? Colors().SoftColor : Colors().GetPriceColor(*_priceContainer, &canPay);
  // On a disabled button an affordable price stays opaque, so that a faded price points to a lack
  // of means.
  if (canPay && !interactable()) color.a = 1;
  _price->SetColor(color);
  // A price that is too high still looks available if a click can lead to the shop.
  bool isBright = canPay || canOpenShop();
  // An enabled button that can't be paid for and has no shop is faded. A disabled one is faded
  // too, unless it has a goal.
  if (_description) _description->SetAlpha((interactable() ? isBright : _hasGoal) ? 1 : notEnoughColorAlpha);

  // True when the icon's visibility doesn't fit the price. A free price hides the icon and puts
  // the text at x = 0; other prices show it and make room for it.
  if (_resourceIcon && _resourceIcon->object().isActive() == isFree()) {
    _resourceIcon->object().SetActive(!isFree());
    RectTransform& amount = _price->rectTransform();
    amount.SetAnchoredPosition({isFree() ? 0 : _resourceIconShift, amount.anchoredPosition().y});
  }
  if (_resourceIcon) _resourceIcon->SetColor(Color::White().WithAlpha(color.a));
  // Recorded once, before the font is changed for the first time. A later reading could take a
  // reduced size for the original. ShowAdAmount needs the value, so this must stay above
  // ShowAmount.
  if (!_priceOriginalFontSize)
    _priceOriginalFontSize = _price->bestFit() ? _price->maxFontSize() : _price->fontSize();
  if (isFree())
    _price->SetText(Localized("gui/general/button/free_buy"));
  else
    ShowAmount();
  // The layout depends on the new text and on the icon, so it is rebuilt after both.
  if (_priceContainerRoot) RebuildLayout(_priceContainerRoot);

  if (_buttonEffect)
    _buttonEffect->object().SetActive(canPay && interactable() && _buttonEffect->alpha() > 0);
  // Calls the base version directly, because the override belongs to the path that leads into this
  // method.
  ButtonProxy::UpdateVisualState(disableStateMode(), interactable() && isBright);
}

void BuyButton::ShowAmount() {
  const PriceContainer& price = *_priceContainer;
  // InitPrice runs often, for instance on each change of the resource, so the icon is loaded again
  // only for another type or item.
  if (_resourceIcon &&
      (!_priceOfIcon || _priceOfIcon->type != price.type || _priceOfIcon->item != price.item)) {
    // Stored before the loading starts, so that another InitPrice in the meantime doesn't request
    // the same sprite again. The layout is marked when the sprite arrives.
    _priceOfIcon = price;
    GUIConstants::LoadRewardSprite(
        _resourceIcon, price.type, price.item, IconSize(_useSmallIcons),
        {.onComplete = {this, [this](Ref<Sprite>) { RequestRebuildOnNextUpdate(); }}});
  }
  TextValueFormatter formattedPrice(_price);
  if (price.type == RewardType::advertisement) return ShowAdAmount();
  if (!showMaxPrice) return formattedPrice.SetText(price.count);
  // With 30 owned and a price of 50 this shows "30/50".
  if (std::optional<int64_t> owned = OwnedOf(price))
    formattedPrice.SetText(Format("{0}<color=#FFF>/{1}</color>", *owned, price.count));
}

void BuyButton::ShowAdAmount() {
  TextValueFormatter formattedPrice(_price);
  if (!SkipsAds()) {
    SetFont(*_price, *_priceOriginalFontSize);
    return formattedPrice.SetText(Localized("gui/general/button/watch_ad"));
  }
  ads::AdPlacementInfo placement =
      LazyInjection<ads::IAdManager>()->GetPlacementInfo(_priceContainer->adAction.value_or(AdActionType()));
  // With settings that allow 5 charges, of which 2 are used, the label shows "3/5". Without
  // settings, nothing is left of the placement's own limit. A limit of 0 shows the text for free
  // prices instead of a fraction.
  int32_t limit = placement.charge_limits, left = 0;
  if (const auto& settings = placement.settings) {
    limit = settings->charges_limit.value_or(0);
    left = limit - settings->charges;
  }
  SetFont(*_price, PREM_AD_FONT_SIZE);
  formattedPrice.SetText(limit > 0 ? Format("{0}/{1}", left, limit)
                                   : Localized("gui/general/button/free_buy"));
}

void BuyButton::SetOldPrice(const PriceContainer& oldPrice) {
  TextValueFormatter(_oldPrice).SetText(oldPrice.count);
  _oldPrice->SetColor(Colors().GetRewardColor(oldPrice.type, oldPrice.item).WithAlpha(_oldPriceAlpha));
  if (_oldResourceIcon) {
    GUIConstants::LoadRewardSprite(_oldResourceIcon, oldPrice.type, oldPrice.item, IconSize(_useSmallIcons));
    _oldResourceIcon->SetAlpha(_oldPriceAlpha);
  }
  // Takes the first row that has room for the digits, so the rows must be in ascending order of
  // SignsCount. With rows for 4 and 6 digits, 12500 has 5 digits and gets the second. A number too
  // long for all rows keeps its size. The member pointer selects the column for the new or the old
  // price.
  auto fit = [&](const Ref<RichText>& label, int64_t count, int32_t FontSize::* font) {
    int32_t digits = int32_t(std::to_string(count).size());
    auto row =
        std::ranges::find_if(_fontSizes, [&](const FontSize& row) { return digits <= row.SignsCount; });
    if (label && row != _fontSizes.end()) SetFont(*label, float((*row).*font));
  };
  fit(_price, _priceContainer->count, &FontSize::PriceFont);
  fit(_oldPrice, oldPrice.count, &FontSize::OldPriceFont);
}

void BuyButton::RequestRebuildOnNextUpdate() {
  // Just marks the layout, whereas InitPrice rebuilds it at once.
  if (_priceContainerRoot) MarkLayout(*_priceContainerRoot);
}

// ---- clicks

bool BuyButton::IsNeedToUseAnimationWithCommit() {
  // A click that can't be paid for and may open the shop has nothing to confirm, so it gets no
  // such animation.
  return _useDoubleClickApplyStratagy && (!canOpenShop() || _priceService->CanPay(*_priceContainer));
}

void BuyButton::ActionClick(const Delegate<>& handler) {
  // A button that was disabled during the wait must not keep a half-confirmed purchase.
  if (!interactable()) StopWaitingForApply();
  ButtonProxy::ActionClick(handler);
  // OnButtonClick sets the flag when the price can't be paid. The exchange clears it, so one
  // failed payment opens the bank at most once.
  if (std::exchange(_lastPaymentFail, false) && canOpenShop()) offers::OpenBank();
}

void BuyButton::OnButtonClick() {
  // Must be read before StopWaitingForApply, which clears the flag.
  bool isConfirming = _inWaitingForApply;
  StopWaitingForApply();
  // Calls a copy, so that a predicate that sets another price doesn't destroy itself while it
  // runs. Without a predicate the button counts as ready.
  if (Predicate isReady = _isReadyToBuy; (isReady && !isReady()) || !_priceContainer) return;
  // Checked on both clicks, because the player's resources can change during the wait.
  _lastPaymentFail = !_priceService->CanPay(*_priceContainer);
  if (_lastPaymentFail) return WarnOfPrice();
  if (_useDoubleClickApplyStratagy && !isConfirming)
    AnimateWaitingForApplyState();
  else
    OnBuyComplete();
}

// Passes a copy, because a listener may set another price.
void BuyButton::OnBuyComplete() { onBuy.Raise(_priceContainer.value_or(PriceContainer::FromFreeSoft())); }

void BuyButton::WarnOfPrice() {
  // The copy stays valid even if the price of the button changes while the warning is being shown,
  // and it also backs the span below.
  PriceContainer price = *_priceContainer;
  if (price.type == RewardType::advertisement || price.type == RewardType::inv_misc)
    return LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
        ShowWarningTrigger{.code = GetWarningForDeal(DealType::deal_consumable)});
  if (price.type != RewardType::resource)
    return CustomLog::LogError(Format("not implemented {0}", price.type));
  std::optional<ResourceType> resource = ResourceOf(price);
  if (!resource) return;
  // Resources in the list get the warning, and the others get the window that offers more.
  if (std::ranges::count(NotForSale, *resource))
    return LazyInjection<economy::INotEnoughResourceService>()->NotEnoughResource(*resource, true);
  GUIUtils::ShowRefillResources({&price, 1});
}

// ---- waiting for a second click

void BuyButton::AnimateWaitingForApplyState() {
  const auto& timing = GUIAnimationApplyButtonSettings::instance();
  _inWaitingForApply = true;
  InputModule::AskTapped();
  ShowWaiting(true);
  _applySequence = Sequence(this);
  // One pulse grows for half of pulseTime and then shrinks back to the normal scale.
  auto pulse = [&](Ease out, float backSeconds, Ease back) {
    _applySequence.Append(TweenScale(this, timing.pulsePower, timing.pulseTime / 2).SetEase(out))
        .Append(TweenScale(this, 1.0f, backSeconds).SetEase(back));
  };
  // With a delay of 3 and a pulse time of 0.5, there are 6 pulses and then the closing one. A
  // pulse time of 0 would divide by zero, so it leaves just the closing pulse.
  int pulses = timing.pulseTime > 0 ? int(timing.applyMaxDelay / timing.pulseTime) : 0;
  for (int i = 0; i < pulses; ++i)
    pulse(i == 0 ? timing.bounceInEase : timing.pulseEase, timing.pulseTime / 2, timing.pulseEase);
  pulse(timing.pulseEase, timing.bounceOutTime, timing.bounceOutEase);
  // The prompt and the glow end a little before the sequence does, but a click still confirms
  // until OnComplete. The maximum keeps the time from being negative if the sequence is shorter
  // than the offset.
  _applySequence
      .Insert(std::max(0.0f, _applySequence.duration() - timing.disableGlowTimeOffset),
              [this] { ShowWaiting(false); })
      .OnComplete(this, &BuyButton::StopWaitingForApply);
}

void BuyButton::ShowWaiting(bool isWaiting) {
  _showsWaiting = isWaiting;
  if (_description) _description->SetText(isWaiting ? Localized("gui/general/button/accept") : _actionText);
  if (_glowRoot) _glowRoot->SetActive(isWaiting);
  // An interrupted pulse would otherwise leave the button enlarged.
  transform().SetLocalScale(Vector3::One());
}

// The button pulses while it waits for a second click, which confirms the purchase. This only stops the
// pulsing: OnButtonClick needs `_inWaitingForApply` to recognise the second click.
void BuyButton::StopPulsing() {
  if (!_inWaitingForApply) return;
  _applySequence.Kill();
  if (_glowRoot) _glowRoot->SetActive(false);
  transform().SetLocalScale(Vector3::One());
}

void BuyButton::StopWaitingForApply() {
  // Does nothing without a wait, so it can be called on each click. The sequence is killed before
  // ShowWaiting, so that it can't change the scale after the reset.
  if (!std::exchange(_inWaitingForApply, false)) return;
  _applySequence.Kill();
  ShowWaiting(false);
}

}  // namespace gui
