/*
 * Fills the card of a normal, story, bounty or multi-task quest and plays the animation of a
 * claim. Init first settles an animation that is still running, then sets the general look, the
 * lines of the subtasks, the progress and the badge. A claim runs from StartAnimation to
 * FinishAnimation, which lock and unlock the scene and so have to come in pairs. ResetAnimation
 * keeps that pair complete when the card is refilled or disposed of in the middle of a claim.
 */
#include "gui/quests/list/QuestViewItem.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/TimeUtils.h"
#include "core/container/LazyInjection.h"
#include "core/input/LockObjectTrigger.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/goals/quests/display/QuestsGUIHelper.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/quests/common/QuestIconWidget.h"
#include "gui/quests/common/QuestIconsGuiHelper.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"
#include "libs/base/MainThread.h"
#include "libs/logging/CustomLog.h"
#include "libs/utils/Collections.h"

namespace quests_gui {

void SubTaskWidget::Init(const IGoal& goal, const QuestObjective& objective) {
  SetIcon(goal, objective);
  _description->SetText(QuestsGUIHelper::GetSubtaskLocalizedDescription(objective));
  // An achieved goal shows its full count whatever its current progress says. With a goal of 5,
  // progress 3 gives "3/5" and an achieved goal gives "5/5". A goal of 1 shows no count.
  int32_t progress = goal.achieved() ? goal.goal() : goal.currentProgress();
  _progress->SetText(goal.goal() > 1 ? Format("{0}/{1}", progress, goal.goal()) : "");
  for (const Ref<Text>& text : {_description, _progress})
    text->SetAlpha(goal.achieved() ? _completedAlpha : 1);
}

void SubTaskWidget::SetIcon(const IGoal& goal, const QuestObjective& objective) {
  // The check mark for achieved goals wins over the fixed icon of the type, and that wins over the
  // icon loaded by address.
  if (goal.achieved()) return GOUtils::SetIcon(_icon, _completedIcon);
  if (Ref<Sprite> fixed = QuestIconsGuiHelper::TryLoadQuestStaticConfigIcon(objective))
    return GOUtils::SetIcon(_icon, fixed);
  // The type is copied, because loading may fail after this method has returned, when `objective`
  // may be gone. The default icon then fills the slot.
  auto fail = [this, type = objective.type] {
    GOUtils::SetIcon(_icon, _defaultIcon);
    CustomLog::LogError(Format("can not find icon for {0}", type));
  };
  GOUtils::LoadAddressableIcon(_icon, QuestIconsGuiHelper::GetObjectiveIconFullPath(objective),
                               {.onError = {this, fail}, .isPool = true});
}

// ---- QuestViewItem

void QuestViewItem::OnCreated() {
  if (!_backgroundVariants.PaperBackgroundVariants.empty()) {
    _substrateBackgroundImage->SetSprite(GetRandomElement(_backgroundVariants.SubstrateBackgroundVariants));
    _paperBackgroundImage->SetSprite(GetRandomElement(_backgroundVariants.PaperBackgroundVariants));
  }
  _selector->SetAnimationClickType(AnimationClickType::None);
  _selector->AddClickListener(this, &QuestViewItem::OnSelect);
  _tooltipButton->AddClickListener(this, &QuestViewItem::ShowRewardTooltip);
}

void QuestViewItem::OnSelect() {
  // Taps are ignored during the claim animation, so that the same quest can't be selected a second
  // time.
  if (!_animationSetter->isPlaying()) onClick.Raise();
}

void QuestViewItem::ShowRewardTooltip() {
  if (!_quest) return;
  CustomLog::LogWarning("SELECTED QUEST: " + _quest->ident());
  if (!_quest->rewards().empty())
    TooltipLibrary::ShowRewardTooltip(&_tooltipButton->object(), _quest->rewards().front());
}

void QuestViewItem::Init(const QuestViewModel& viewModel) {
  // Must come before `_quest` changes, because ResetAnimation reports the quest that is still
  // stored there as the claimed one.
  ResetAnimation();
  _quest = viewModel.quest;
  if (!_quest) return CustomLog::LogError("null empty quest");
  const Quest& quest = *_quest;
  SetDefaults(quest);

  bool isMultiTask = quest.type() == QuestData::Type::multi_task;
  bool isTask = quest.type() == QuestData::Type::task || quest.type() == QuestData::Type::bounty_board;
  _title->SetText(isTask || isMultiTask ? QuestsGUIHelper::GetLocalizedTitle(quest) : quest.ToString());
  _iconWidget->Init(quest);
  ShowSubTasks(quest);
  _progressBar->object().parent()->SetActive(!isMultiTask && !quest.completed());
  // A quest without a goal leaves the bar's values as they are.
  if (const IGoal* goal = quest.firstGoal()) {
    auto [current, max] = QuestsGUIHelper::ConvertToProgressBarProgress(*goal);
    _progressBar->SetProgress(current, max);
  }
  _notification->SetPattern(NotificationHelper::GetNameForQuest(quest.ident()));
}

void QuestViewItem::SetDefaults(const Quest& quest) {
  _claimReward->SetActive(quest.completed());
  _title->SetAlpha(quest.completed() ? _completedAlpha : 1);

  bool isBounty = quest.questType() == QuestType::bountyBoard;
  // Bounties share the colours of story quests.
  bool isSpecial = isBounty || quest.questType() == QuestType::story;
  const QuestsGuiSettings& masks = GUIConstants::settings().questsGuiSettings;
  _paperBackgroundImage->SetColor(isSpecial ? masks.paperStoryQuestMask : masks.paperNormalQuestMask);
  _substrateBackgroundImage->SetColor(isSpecial ? masks.substrateStoryQuestMask
                                                : masks.substrateNormalQuestMask);
  // The title line is optional in the card's layout. A bounty shows the fixed guild title even if
  // it has story data, and other quests without a story get an empty text, which clears the title
  // of the card's previous quest.
  if (const auto& story = quest.data().client.story_quest_data; _storyQuestTitle)
    _storyQuestTitle->SetText(isBounty ? Localized(GuildMissionTitle) : story ? Localized(story->title) : "");

  _questReward->object().SetActive(!quest.rewards().empty());
  if (!quest.rewards().empty()) _questReward->Init(quest.rewards().front());

  // The timer panel is optional too, so everything that concerns the timer has to stay below this
  // check.
  if (!_timerPanel) return;
  auto timer =
      quest.hasTimer() ? LazyInjection<ISchedulerService>()->TryGetTimer(quest.timerName()) : nullptr;
  _timerPanel->SetActive(isBounty && timer);
  _timer.Follow(timer, {this, &QuestViewItem::SetTimerText});
}

void QuestViewItem::SetTimerText(double seconds) {
  _timerText->SetText(TimeUtils::ToTimeStringHoursMinutes(seconds));
}

void QuestViewItem::ShowSubTasks(const Quest& quest) {
  size_t used = 0;
  if (quest.type() == QuestData::Type::multi_task) {
    MakeAsMany(_subTaskWidgets, quest.objectiveProgress().size());
    for (const auto& [ident, goal] : quest.objectiveProgress())
      if (used < _subTaskWidgets.size())
        _subTaskWidgets[used++]->Init(*goal, *quest.objectives().Find(ident));
  }
  // Lines left over from an earlier quest are hidden rather than deleted. If the card has three
  // lines and the new quest has two objectives, the third is switched off. For other types `used`
  // stays 0, so all lines are hidden.
  for (size_t line = 0; line < _subTaskWidgets.size(); ++line)
    _subTaskWidgets[line]->object().SetActive(line < used);
}

void QuestViewItem::OnDispose() {
  // Comes before the base class cleans up, so that a claim in progress still unlocks the scene and
  // reports its quest.
  ResetAnimation();
  BaseScrollElement::OnDispose();
}

// ---- claiming

void QuestViewItem::StartAnimation() {
  LockScene(true);
  // The position is saved before the animation starts, because the card may shrink or be reused by
  // the time the rewards fly away.
  _rewardSlotPos = _questReward->transform().position();
  // The quest is passed as a copy, because listeners of animationFinished may refill this card and
  // so replace `_quest` during the call.
  _animationSetter->Init({this, [this] { FinishAnimation(QuestPtr(_quest)); }});
}

void QuestViewItem::FinishAnimation(const QuestPtr& claimed) {
  LockScene(false);
  animationFinished.Raise(claimed, _rewardSlotPos);
}

void QuestViewItem::ResetAnimation() {
  if (_animationSetter->isPlaying()) {
    _animationSetter->Cancel();
    // FinishAnimation changes the list. It is called later, because the list is filling its cards now.
    MainThread::Post(Delegate<>(this, [this, claimed = _quest] { FinishAnimation(claimed); }));
  }
  // A cancelled animation can leave the card scaled or faded, so both are restored before the card
  // shows its next quest.
  _animationRoot->transform().SetLocalScale({1, 1, 1});
  _animationRoot->SetAlpha(1);
}

void QuestViewItem::LockScene(bool isAdd) {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
      LockObjectTrigger{.isAdd = isAdd, .lockableObject = _selector});
}

}  // namespace quests_gui
