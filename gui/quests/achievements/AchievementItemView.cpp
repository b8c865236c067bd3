/*
 * Fills an achievement row and its reward from one achievement, and reports a tap on the claim
 * button through onClick. SetModel stores the model first, because the helpers and both click
 * handlers read the status from it. The row doesn't claim anything itself: the listener does, and
 * the row changes its look when SetModel is called again.
 */
#include "gui/quests/achievements/AchievementItemView.h"

#include <algorithm>

#include "core/commands/badges/NotificationHelper.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/goals/achievements/IAchievementsHelper.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/Grayscaler.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"
#include "libs/logging/CustomLog.h"

namespace quests_gui {

void AchievementRewardWidget::Init(const Reward& reward, bool isClaimed) {
  _count->SetText("x" + TextValueFormatter::FormatNumerical(reward.count));
  _count->SetColor(isClaimed ? _claimedTextColor : _activeTextColor);
  // Without an item there is no sprite to load, so the icon stays as it was, but the count, colour
  // and tick are still set.
  if (reward.item.empty())
    CustomLog::LogError("Reward has null or empty item!");
  else
    GUIConstants::LoadRewardSprite(_icon, reward.type, reward.item, IconSize::normal, {.isPool = true});
  _hardRewardEffect->SetActive(reward.type == RewardType::resource && reward.item == "hard" && !isClaimed);
  _grayscaler->SetGrayscaleMode(isClaimed, true);
  _check->SetActive(isClaimed);
}

// ---- AchievementItemView

void AchievementItemView::OnCreated() {
  _button->AddClickListener(this, &AchievementItemView::OnClaim);
  _rewardTooltipButton->AddClickListener(this, &AchievementItemView::ShowRewardTooltip);
}

void AchievementItemView::SetModel(const AchievementPtr& wrapper) {
  // A null model leaves the row with the achievement it showed before.
  if (!wrapper) return CustomLog::LogError("AchievementItemViewModel is null!");
  _model = wrapper;
  const AchievementTemplate& template_ = wrapper->template_;
  _title->SetText(Localized(template_.client.title));
  // The button is there only while the reward can be claimed, so a claim under way hides it too.
  _button->object().SetActive(IsReadyToClaim());
  SetBackground();
  if (template_.rewards.empty())
    CustomLog::LogError("Can't get first reward for achievement: " + wrapper->ident());
  else
    _rewardWidget->Init(template_.rewards.front(), IsClaimed());
  SetDescription();
  _hasPlayersText->object().SetActive(wrapper->stat.has_value());
  if (wrapper->stat) _hasPlayersText->SetText(Localized(StatsLocKey, Format("{0}", *wrapper->stat)));
  _notification->SetPattern(
      NotificationHelper::GetNameForAchievement(wrapper->ident(), template_.client.group));
}

void AchievementItemView::SetBackground() {
  // The first entry with this status wins. If there is none, the background keeps its current
  // sprite.
  auto state =
      std::ranges::find(_achievementBackgroundStates, _model->status, &AchievementBackgroundState::Status);
  if (state == _achievementBackgroundStates.end())
    return CustomLog::LogError(Format("Can't get bg variant for status: {0}", _model->status));
  _background->SetSprite(state->BackgroundSprite);
}

// Most goal types show the goal itself. Hazard goals show the additional count. Blueprint goals
// show the tier, or the goal if the tags contain UpgradableTag: with goal 3 and tier 5, the text
// gets "3" with the tag and "5" without it.
std::string AchievementItemView::GetDescriptionValue(const AchievementWrapper& wrapper) {
  const AchievementGoalData& objective = wrapper.template_.objective;
  bool isBlueprint = objective.type == AchievementTools::OpenBlueprintGoalType;
  if (!isBlueprint && objective.type != AchievementTools::FinishSingleDungeonHazardsType)
    return std::to_string(wrapper.goal);
  const std::optional<AchievementAdditionalData>& data = objective.additionalData;
  // Only the two special goal types get here, and both need the additional data.
  if (!data) {
    CustomLog::LogError("Can't get additionalData for achievement " + wrapper.ident());
    return "";
  }
  if (!isBlueprint) return std::to_string(data->count);
  bool isUpgradable = data->tags.find(AchievementTools::UpgradableTag) != std::string::npos;
  return std::to_string(isUpgradable ? wrapper.goal : data->tier);
}

void AchievementItemView::SetDescription() {
  _description->SetText(Localized(_model->template_.client.description,
                                  TextValueFormatter::FormatNumerical(GetDescriptionValue(*_model))));
  _description->SetAlpha(IsClaimed() ? 0.5f : 1);
  _titleDone->SetActive(IsClaimed());
  // A goal of 0 gives no ratio to draw, and a claimed achievement shows the done title instead.
  _customProgressBar->object().SetActive(!IsClaimed() && _model->goal != 0);
  _customProgressBar->SetProgress(_model->progress, _model->goal);
}

void AchievementItemView::OnClaim() {
  if (!_model || !IsReadyToClaim()) return;
  // Hidden before the event is raised, so a second tap can't claim again while the first claim is
  // being handled.
  _button->object().SetActive(false);
  onClick.Raise();
}

void AchievementItemView::ShowRewardTooltip() {
  // The tooltip describes the first reward, the same one that the reward widget shows.
  if (_model && !IsClaimed() && !_model->template_.rewards.empty())
    TooltipLibrary::ShowRewardTooltip(&_rewardWidget->object(), _model->template_.rewards.front());
}

}  // namespace quests_gui
