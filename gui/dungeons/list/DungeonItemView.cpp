/*
 * Drives a reusable card for one place of a dungeon, or for its boss. Init first calls Reset, then
 * stores whether the place is open in `_isLocked`, which the later steps read to choose the look,
 * requirement, stock line and badges. InitBoss paints the locked boss look over the card, whether
 * or not Init ran before. The control listeners are added once at creation and forward to
 * `onClick` and `onToggle`, which Reset empties for the next use.
 */
#include "gui/dungeons/list/DungeonItemView.h"

#include "core/commands/badges/NotificationHelper.h"
#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Image.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Text.h"
#include "game/data/dungeons/DungeonEnums.h"
#include "game/data/items/ReagentTemplate.h"
#include "game/inventory/IStashLimitService.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/dungeons/list/DungeonItemWidgets.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/Grayscaler.h"
#include "gui/widgets/animation/AnimationHelper.h"

namespace dungeons_gui {

namespace {
constexpr std::string_view BossDungeonNameKey = "dungeon/group/boss/name";
// Shared by InitBoss and InitRewardWidget, so a boss shows the same requirement whichever way its
// card is filled.
constexpr std::string_view BossReqLockKey = "gui/general/requirment/unlock_later";
}  // namespace

void DungeonItemView::OnCreated() {
  _selector->AddClickListener(this, &DungeonItemView::OnClick);
  _bookmarkToggle->onValueChanged.Add(this, [this](bool) { onToggle.Raise(); });
  _notification->SetManualRefreshSource(*_selector);
}

void DungeonItemView::OnDispose() {
  // Ends the fade and drops the listeners before the base class disposes of the element.
  Reset();
  BaseScrollElement::OnDispose();
}

void DungeonItemView::Reset() {
  _isInit = false;
  _isLocked = true;
  // The field is emptied before the old tween is completed, so the card no longer holds the tween
  // while it finishes. Completing takes a running fade to its end, so the picture isn't left half
  // transparent.
  std::exchange(_fading, {}).Complete();
  onClick.Clear();
  onToggle.Clear();
}

Transform& DungeonItemView::Button() const { return _selector->transform(); }

void DungeonItemView::OnClick() {
  // A locked card only shakes its lock and leaves the notification unclaimed.
  if (_isLocked)
    AnimationHelper::ShakeToLock(_lockIcon);
  else
    _notification->Claim();
  // Raised for locked cards too, so listeners have to check for themselves whether the place is
  // open.
  onClick.Raise();
}

void DungeonItemView::Init(const DungeonListItemData& itemData) {
  Reset();
  _isInit = true;
  // Has to follow Reset, which sets it to true, and come before the helpers below, which read it.
  _isLocked = !itemData.opened();

  _title->SetText(itemData.groupLocalizedName());
  SetLook(_isLocked);
  _lockIcon->SetActive(false);
  // Undoes what InitBoss may have switched on a reused card.
  _reagentIconRoot->SetActive(true);
  _reagentIconRootBoss->SetActive(false);
  // The group has the name of the reagent in its rooms.
  GUIConstants::LoadReagentIcon(_reagentIcon, itemData.group(), IconSize::small);
  ShowMap(itemData);
  InitRewardWidget(itemData);
  InitBottomLine(itemData.group());
  SetShown(_bookmarkToggle, !_isLocked);
  // Set silently so that filling the card doesn't raise `onToggle` as if the player had tapped the
  // bookmark.
  _bookmarkToggle->SetIsOnSilently(itemData.favorite());
  InitBadges(itemData);
}

void DungeonItemView::InitBoss(std::span<const DungeonListItemData> groups, const DungeonListItemData* boss) {
  SetLook(true);
  if (boss) {
    ShowMap(*boss);
  } else {
    GOUtils::LoadAddressableIcon(_mapIcon, _unknownMap);
    // ShowMap sets the alpha to 0 until its picture has loaded. This branch starts no fade, so it
    // has to make the image visible itself.
    _mapIcon->SetAlpha(1);
  }
  _title->SetText("");
  _rewardTitle->SetText(Localized(BossDungeonNameKey));
  _reagentIconRoot->SetActive(false);
  _reagentIconRootBoss->SetActive(true);
  SetShown(_bookmarkToggle, false);
  _lockIcon->SetActive(true);
  _dungeonRewardWidget->InitAsRequirement(Localized(BossReqLockKey));
  MakeAsMany(_reagentIconsBoss, groups.size());
  // Runs over the icons and not the groups, so spare icons are hidden: with 3 icons and 2 groups,
  // the third is switched off. The same check keeps `groups[i]` within range.
  for (size_t i = 0; i < _reagentIconsBoss.size(); ++i) {
    SetShown(_reagentIconsBoss[i], i < groups.size());
    if (i < groups.size())
      GUIConstants::LoadReagentIcon(_reagentIconsBoss[i], groups[i].group(), IconSize::small);
  }
  // After Init, the bottom line and badges already show the state of the card's own place and are
  // kept. Only a card without Init needs them cleared here.
  if (_isInit) return;
  _dungeonBottomLineWidget->InitAsReqProgress();
  for (const auto& badge : {_notification, _newDifficultlyNotification}) badge->SetActiveState(false);
}

void DungeonItemView::SetLook(bool isLocked) {
  // Locked cards get a title at half opacity, 0.5 instead of 1, besides the other background and
  // the grey tone.
  _title->SetAlpha(isLocked ? LockedAlpha : NormalAlpha);
  _background->SetSprite(isLocked ? _disabledBackground : _normalBackground);
  _grayscaler->SetGrayscaleMode(isLocked, true);
}

void DungeonItemView::ShowMap(const DungeonListItemData& itemData) {
  // Stops a fade from an earlier picture, which would otherwise go on raising the alpha set to 0
  // below.
  _fading.Kill();
  _mapIcon->SetAlpha(0);
  // The fade starts when the picture has loaded, not when it is requested, so a slow load doesn't
  // use up the fading time on an empty image.
  auto fadeIn = [this](Ref<Sprite>) { _fading = TweenAlpha(_mapIcon, 1, _fadingTime); };
  GUIConstants::LoadDungeonRoomIcon(_mapIcon, &itemData.defaultRoomData()->template_(),
                                    {.onComplete = {this, fadeIn}});
}

void DungeonItemView::InitRewardWidget(const DungeonListItemData& itemData) {
  _rewardTitle->SetText(Localized(LocalizationUtils::GetReagentNameKey(itemData.group())));
  // Tested before the lock, so a boss place shows the fixed boss text even if it is open, and
  // never its own requirement.
  if (itemData.type() == RoomType::boss)
    _dungeonRewardWidget->InitAsRequirement(Localized(BossReqLockKey));
  else if (_isLocked)
    _dungeonRewardWidget->InitAsRequirement(itemData.localizedRequirement());
  else
    _dungeonRewardWidget->Hide();
}

void DungeonItemView::InitBottomLine(const std::string& reagent) {
  // A locked place has no stock to show, so the inventory services aren't asked.
  if (_isLocked) return _dungeonBottomLineWidget->InitAsReqProgress();
  _dungeonBottomLineWidget->InitAsStockProgress(
      LazyInjection<inventory::IReagentManager>()->GetCount(reagent),
      LazyInjection<inventory::IStashLimitService<ReagentTemplate>>()->GetLimitsFor(reagent, ""));
}

// Cards are reused, so a locked place must hide the badges of an earlier place.
void DungeonItemView::InitBadges(const DungeonListItemData& itemData) {
  for (const auto& badge : {_notification, _newDifficultlyNotification}) badge->SetActiveState(!_isLocked);
  // The patterns are set just for open places. On a locked card the old ones may remain, but both
  // badges are already switched off.
  if (_isLocked) return;
  const std::string dungeon = itemData.dungeonIdent();
  _notification->SetPattern(NotificationHelper::GetNameForDungeonRoomGroup(itemData.group(), dungeon), true);
  _newDifficultlyNotification->SetPattern(
      NotificationHelper::GetNameDungeonRoomGroupPattern(dungeon, itemData.group()), true);
}

}  // namespace dungeons_gui
