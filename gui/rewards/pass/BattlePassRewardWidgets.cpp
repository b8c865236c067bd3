/*
 * Draws one reward in each place where the pass shows it: the header, the window for buying a day,
 * and the list of days. All of them go through ShowReward for the icon, count and blueprint
 * background, and then add their own decoration. In the list of days, Init sets the reward and
 * track, SetState applies the lock, size and claimed look, and InitNotification ties the claim
 * effect to a badge until Dispose.
 */
#include "gui/rewards/pass/BattlePassRewardWidgets.h"

#include <algorithm>

#include "core/commands/badges/NotificationHelper.h"
#include "core/container/LazyInjection.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/craft/IBlueprintLibrary.h"
#include "game/data/settings/ISettingsDict.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/common/rewards/RewardShowSettings.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace rewards_gui {

bool BattlePassWidgetHelper::IsUpgradable(const Reward& reward) {
  const BlueprintTemplate* blueprint = LazyInjection<IBlueprintLibrary>()->TryGetValue(reward.item);
  return blueprint && blueprint->isUpgradable();
}

void RewardTile::ShowReward(const Reward& reward) {
  GUIConstants::LoadRewardSprite(_icon, reward.type, reward.item, IconSize::normal, {.isPool = true});
  // Blueprints and external items show no count. The text is still set below, but on a hidden
  // object.
  _count->object().SetActive(!BattlePassWidgetHelper::IsNonCountableReward(reward.type));
  _count->SetText("x" + TextValueFormatter::FormatNumerical(reward.count));
  _count->SetColor(GUIConstants::settings().resourceIcons.GetRewardColor(reward.type, reward.item));
  bool isBlueprint = reward.type == RewardType::unlock_blueprint;
  // Hiding the background for other rewards matters when a widget that showed a blueprint gets a
  // different reward.
  _rewardIconBack->object().SetActive(isBlueprint);
  if (isBlueprint)
    GOUtils::LoadAddressableIcon(_rewardIconBack, BattlePassWidgetHelper::IsUpgradable(reward)
                                                      ? _upgradableRewardBackSpriteRef
                                                      : _normalRewardBackSpriteRef);
}

bool RewardTile::DeservesGlow(const Reward& reward) {
  return RewardShowSettings(*LazyInjection<ISettingsDict>()).NeedToShow(reward);
}

// ---- rewards in the header and in the window for buying days

void BattlePassRewardItem::Created() {
  // The listener is added once and reads `_reward` at the time of the click, so the tooltip shows
  // the reward from the latest Init.
  _tooltipButton->AddClickListener(
      this, [this] { TooltipLibrary::ShowRewardTooltip(&_tooltipButton->object(), _reward); });
}

void BattlePassRewardItem::Init(const Reward& reward, bool isPremReward) {
  _reward = reward;
  ShowReward(reward);
  _premGradient->SetActive(isPremReward);
}

void BattlePassBuyDayItemRewardWidget::Init(const Reward& reward, bool isPrem) {
  ShowReward(reward);
  ShowGlow(DeservesGlow(reward));
  // The premium sprite keeps its own colours, since white doesn't tint it, while the normal one
  // takes the colour from the settings.
  _back->SetSprite(isPrem ? _premSprite : _normalSprite);
  _back->SetColor(isPrem ? Color::White() : _normalColor);
}

// ---- rewards in the list of days

void BattlePassDayRewardWidget::Init(const Reward& reward, RewardTrack rewardType) {
  // Stored for LoadLockIcon's choice of icons, so Init must run before SetState.
  _rewardType = rewardType;
  ShowReward(reward);
  ShowGlow(DeservesGlow(reward));
}

void BattlePassDayRewardWidget::InitNotification(const BattleBassDayViewModel& day, RewardTrack rewardType) {
  // Each InitNotification needs a Dispose, which removes this listener.
  _notificationView->onStateChanged.Add(this, &BattlePassDayRewardWidget::UpdateCanClaimVfx);
  // The two tracks of a day have separate badges, so claiming one reward can leave the effect on
  // the other.
  _notificationView->SetPattern(rewardType == RewardTrack::Prem
                                    ? NotificationHelper::GetNameForBattlePassQuestPremRewardReady(day.dayTag)
                                    : NotificationHelper::GetNameForBattlePassQuestRewardReady(day.dayTag));
  // Sets the effect from the badge's present state, without waiting for the next change.
  UpdateCanClaimVfx();
}

void BattlePassDayRewardWidget::UpdateCanClaimVfx() { SetCanClaimVfx(_notificationView->isVisible()); }

// Undoes InitNotification only. The icon, lock and other looks stay until the next Init and
// SetState.
void BattlePassDayRewardWidget::Dispose() {
  SetCanClaimVfx(false);
  _notificationView->onStateChanged.Remove(this, &BattlePassDayRewardWidget::UpdateCanClaimVfx);
}

// Sets each part whether its flag is on or off, so nothing remains from the state shown before.
void BattlePassDayRewardWidget::SetState(const RewardSlotState& state) {
  SetSize(state.isBig);
  SetLockIconState(state.lock, state.useGold);
  SetDimming(state.isDimmed);
  SetClaimed(state.isClaimed);
}

void BattlePassDayRewardWidget::SetLockIconState(RewardLockState state, bool useGold) {
  _lockIcon->object().SetActive(state != RewardLockState::none);
  // Gold locks are for the premium track alone: with useGold set, a reward of the normal track
  // still gets a normal lock.
  if (state != RewardLockState::none) LoadLockIcon(useGold && _rewardType == RewardTrack::Prem, state);
}

void BattlePassDayRewardWidget::LoadLockIcon(bool isGold, RewardLockState state) {
  const auto& locks = isGold ? _settings.gold : _settings.normal;
  // If the settings list a state twice, the first entry wins.
  auto lock = std::ranges::find(locks, state, &BattlePassDayRewardWidgetSettings::LockSettings::state);
  GOUtils::LoadAddressableIcon(_lockIcon, lock == locks.end() ? std::string() : lock->spriteRef);
}

void BattlePassDayRewardWidget::SetClaimed(bool isClaimed) {
  _normalBack->SetActive(!isClaimed);
  _claimedBack->SetActive(isClaimed);
  _claimedIcon->SetActive(isClaimed);
}

void BattlePassDayRewardWidget::SetDimming(bool isEnabled) {
  // `_content` takes precedence: dimming fades it to 0.3. Otherwise the cover goes to half
  // opacity, and to 0 when dimming ends. A prefab with neither shows no dimming.
  if (_content)
    _content->SetAlpha(isEnabled ? NotInteractiveOpacity : 1);
  else if (_contentCover)
    _contentCover->SetAlpha(isEnabled ? 0.5f : 0);
}

void BattlePassDayRewardWidget::SetCoverColor(const Color& color) {
  if (_contentCover) _contentCover->SetColor(GUIUtils::AlbedoTo(_contentCover->color(), color));
}

}  // namespace rewards_gui
