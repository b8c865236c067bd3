/*
 * Keeps a blueprint's card in step with the game while it is shown. CustomInit fills the card and
 * then subscribes to the blueprint, the player's resources and the inventory, whose events lead to
 * small updates rather than a new Init. ChangeStatus is the centre: it switches between the look
 * of a bought blueprint and the one with a price in scrolls, and the two final classes extend it
 * with backgrounds, badges or stars. The subscriptions last until OnDispose.
 */
#include "gui/craft/cards/BlueprintItemView.h"

#include "core/audio/AudioHelper.h"
#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/goals/framework/IGoal.h"
#include "game/goals/levels/LevelGoalManagers.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/player/resources/IResourceService.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/SetShown.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/craft/cards/CardWidgets.h"
#include "gui/craft/common/BlueprintResourceContainer.h"
#include "gui/craft/common/MileStoneHelper.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace craft_gui {

void CraftableBlueprintView::OnCreated() {
  BlueprintItemBaseView::OnCreated();
  _clickInfoButton->onClick.Add(this, [this] { onSelectionInfoButtonClicked.Raise(); });
  _favoriteToggle->onValueChanged.Add(this, &CraftableBlueprintView::ToggleClick);
}

void CraftableBlueprintView::ToggleClick(bool) {
  AudioHelper::PlayGUISound(GUISound::click_carousel);
  onToggleClick.Raise();
}

void CraftableBlueprintView::CustomInit(const BlueprintItemData&) {
  // Set silently, because a normal change would run ToggleClick, which plays a sound and reports a
  // click that the player didn't make.
  _favoriteToggle->SetIsOnSilently(blueprint()->Favorite());
  UpdateInventoryCount();
  UpdateCraftItems();
  // A virtual call, so what an override of ChangeStatus reads must be ready before this point.
  ChangeStatus(true);
  _status = blueprint()->onUpdated.Add(Delegate<>(this, [this] { ChangeStatus(false); }));
  _resources = LazyInjection<player::IResourceService>()->OnChangeResource.Add(
      Delegate<ResourceType, int64_t>(this, [this](ResourceType type, int64_t) { OnResourceChanged(type); }));
  _goods = LazyInjection<inventory::IInventoryManager>()->onStackChanged.AddListener(
      [card = Ref(this)](const auto&...) {
        if (card) card->UpdateInventoryCount();
      });
}

void CraftableBlueprintView::OnDispose() {
  // The handlers read blueprint(), which the base class sets to null below, so they have to be
  // gone first.
  for (Subscription* subscription : {&_status, &_resources, &_goods, &_timer}) *subscription = {};
  if (_priceContainer) _priceContainer->Deinit();
  BlueprintItemBaseView::OnDispose();
}

bool CraftableBlueprintView::isPurchased() const {
  return blueprint()->status() == BluePrintStatus::Purchased;
}

bool CraftableBlueprintView::isAtTopLevel() const {
  // False for a blueprint that isn't bought, whatever its level.
  return isPurchased() && !blueprint()->levels().TryGetLevelAfter(blueprint()->level());
}

void CraftableBlueprintView::UpdateInventoryCount() {
  int32_t total = LazyInjection<inventory::IInventoryManager>()->GetItemsCount(blueprint()->product().item);
  // Hidden at zero, and also while a subclass reports that something covers the count, such as the
  // notification badge in BlueprintItemView.
  SetShown(_count, total > 0 && !isCountCovered());
  _count->SetText(Format("x{0}", total));
}

void CraftableBlueprintView::UpdateCraftItems() {
  auto slots = CraftHelpers::CraftSlotByBlueprintIdent(*LazyInjection<ICraftManager>(), blueprint()->ident());
  _progressRect->SetActive(!slots.empty());
  // Cleared before the early return, so that the slot followed so far can't go on moving the bar
  // when no slot uses the blueprint any more.
  _timer = {};
  ICraftManager::Slot farthest = CraftHelpers::CraftSlotWithMinDuration(slots);
  if (!farthest) return;
  _craftCount->SetText(std::to_string(slots.size()));
  // Sets the bar at once; the subscription below moves it only from the next timer update on.
  _craftProgress->SetFillAmount(farthest->slotProgress());
  _timer = farthest->onTimerUpdate.Add(Delegate<CraftSlotModel&, float>(
      this, [this](CraftSlotModel&, float progress) { _craftProgress->SetFillAmount(progress); }));
}

// Runs once from CustomInit and again on each update of the blueprint, so it sets both states in
// full: what one shows, the other hides.
void CraftableBlueprintView::ChangeStatus(bool) {
  bool isHis = isPurchased();
  _preview->SetAlpha(isHis ? PurchasedIconAlpha : NotPurchasedIconAlpha);
  SetShown(_favoriteToggle, isHis);
  SetShown(_clickInfoButton, isHis);
  SetShown(_priceContainer, isHis);
  SetShown(_blueprintPriceContainer, !isHis);
  SetShown(_blueprintTapToUnlockMessage, !isHis);
  SetMileStone();
  if (isHis) return _priceContainer->Init(blueprint()->price());
  _blueprintTapToUnlockMessage->SetText(Localized(TapToUnlockMessage));
  UpdateScroll();
}

void CraftableBlueprintView::SetMileStone() {
  const BlueprintItem& item = *blueprint();
  // Stays null for a blueprint that isn't bought or has no further level, and the milestone is
  // then hidden.
  const MilestoneData* next = isPurchased() ? item.levels().TryGetLevelAfter(item.level()) : nullptr;
  SetShown(_blueprintMilestoneView, next);
  if (!next) return;
  std::shared_ptr<goals::IGoal> goal =
      LazyInjection<goals::BlueprintGoalManager>()->GetLevelGoal(item.ident());
  // The level goal supplies both numbers if there is one. Otherwise they come from the blueprint's
  // experience and the next level's goal, so the two sources are not mixed.
  _blueprintMilestoneView->Init(MileStoneHelper::GetMilestoneIcon(*next, item.product().item, true).path,
                                goal ? goal->currentProgress() : item.experience(),
                                goal ? goal->goal() : next->goal);
}

void CraftableBlueprintView::OnResourceChanged(ResourceType type) {
  if (type == ResourceType::scroll && !isPurchased()) UpdateScroll();
}

void CraftableBlueprintView::UpdateScroll() {
  int64_t scrolls = LazyInjection<player::IResourceService>()->GetResourceValue(ResourceType::scroll);
  // Owned scrolls come first, then the price: 30 scrolls against a price of 50 read "30/50".
  if (_blueprintPrice)
    _blueprintPrice->SetText(Format("{0}/{1}", scrolls, blueprint()->UnlockedPrice().count));
}

// ---- BlueprintItemView

void BlueprintItemView::OnCreated() {
  CraftableBlueprintView::OnCreated();
  if (_notificationView) _notificationView->onStateChanged.Add(this, &BlueprintItemView::OnBadgeChanged);
}

void BlueprintItemView::OnBadgeChanged() {
  // The listener is added in OnCreated and not dropped in OnDispose, so it can run while the card
  // has no blueprint.
  if (blueprint()) UpdateInventoryCount();
}

void BlueprintItemView::ChangeStatus(bool fromInit) {
  // The base goes first, because UpdateCanBeUpgradedState below overrides the visibility it gives
  // to _favoriteToggle.
  CraftableBlueprintView::ChangeStatus(fromInit);
  using enum BackgroundType;
  // A blueprint that isn't bought falls to the else branch and gets Normal, since isAtTopLevel is
  // false for it.
  if (isPurchased() && blueprint()->template_().isUpgradable())
    TrySetBackground(isAtTopLevel() ? UpgradableMaxLvl : Upgradable);
  else
    TrySetBackground(isAtTopLevel() ? NormalMaxLvl : Normal);
  UpdateCanBeUpgradedState();
  if (!_redNotification) return;
  _redNotification->SetActive(!isPurchased());
  _newText->SetActive(isPurchased());
  // Claims the badge when an update arrives for a bought blueprint on a card already shown.
  // Filling the card isn't enough to claim it.
  if (isPurchased() && !fromInit && _notificationView) _notificationView->Claim();
}

void BlueprintItemView::TrySetBackground(BackgroundType type) {
  auto variant = std::ranges::find(_backgroundVariants, type, &BackgroundVariant::backgroundType);
  // The previous sprite stays if the settings hold no variant for this type.
  if (variant == _backgroundVariants.end())
    return CustomLog::LogError(Format("Can't find background varinat for type: {0}", type));
  _background->SetSprite(variant->bgSprite);
}

void BlueprintItemView::OnResourceChanged(ResourceType type) {
  CraftableBlueprintView::OnResourceChanged(type);
  // The base reacts to `scroll` alone, so the upgrade mark is checked again here.
  if (type == ResourceType::golden_scroll) UpdateCanBeUpgradedState();
}

void BlueprintItemView::UpdateCanBeUpgradedState() {
  bool isReady =
      isPurchased() && LazyInjection<IBlueprintManager>()->IsBlueprintCanBeUpgraded(blueprint()->ident());
  // The favorite toggle gives way to the upgrade mark while an upgrade is ready.
  SetShown(_favoriteToggle, isPurchased() && !isReady);
  _arrowUp->SetActive(isReady);
  _iconInfoImage->SetSprite(isReady ? _iconInfoRare : _iconInfoNormal);
  // A running tween is kept, since this method runs again on each change of golden_scroll and a
  // second tween would compete with the first.
  if (!isReady)
    StopPulsing();
  else if (!_upgradeReadyTween)
    _upgradeReadyTween = TweenScale(_iconInfoImage, 1.2f, 0.5f).SetLoops(Endless, LoopType::yoyo);
}

void BlueprintItemView::StopPulsing() {
  _upgradeReadyTween.Kill();
  // Killing the tween can leave the icon partly enlarged, so its scale is put back to one.
  if (_iconInfoImage) _iconInfoImage->transform().SetLocalScale(Vector3::One());
}

void BlueprintItemView::OnDispose() {
  StopPulsing();
  CraftableBlueprintView::OnDispose();
}

// ---- BlueprintItemView_Optimized

void BlueprintItemView_Optimized::CustomInit(const BlueprintItemData& data) {
  // Has to precede the base call, which runs ChangeStatus and so reads _grade.
  _grade = data.grade;
  CraftableBlueprintView::CustomInit(data);
}

void BlueprintItemView_Optimized::ChangeStatus(bool fromInit) {
  CraftableBlueprintView::ChangeStatus(fromInit);
  // Grade 0 hides the row of stars, so a blueprint that isn't bought shows none.
  _gradeLevelPresenter->SetGradeLevel(isPurchased() ? _grade : 0);
  _background->SetSprite(isAtTopLevel() ? _unlockedAndMaxLevel : _purchasedSprite);
}

}  // namespace craft_gui
