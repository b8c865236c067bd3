/*
 * Fills the cards of the bounty board and the rows of the milestone window. Each derived card's
 * Init first runs that of its base, which sets the icons, points and description, and then adds
 * what its state needs: a difficulty, a countdown with a portrait, or quest progress with a
 * reward. Clicks and an ended countdown leave a card as events. Portraits may come late, so a card
 * in progress listens for user data until its resources are cleared.
 */
#include "gui/guild/bounty/BountyCards.h"

#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "core/container/LazyInjection.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/goals/quests/IQuestService.h"
#include "game/guild/bounty/BountyBoardUtils.h"
#include "game/player/IUserInfoService.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/avatars/UserPortrait.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/widgets/CustomProgressBar.h"

namespace guild_gui {

// ---- GuildBountyBoardBaseItem

void GuildBountyBoardBaseItem::OnCreated() { _button->AddClickListener(this, onClick); }

// The flag has no effect here; the derived cards use it.
void GuildBountyBoardBaseItem::Init(const GuildBountyTask& task, bool) {
  // An image without an address is hidden, so a card that is filled again doesn't keep the icon of
  // its former task.
  auto show = [](const Ref<Image>& image, const std::string& address) {
    SetShown(image, !address.empty());
    if (!address.empty()) GOUtils::LoadAddressableIcon(image, address, {.isPool = true});
  };
  show(_mainIcon, task.clientData().main_icon);
  show(_secondaryIcon, task.clientData().secondary_icon);
  // The row always has the maximum number of marks, and the task's points are the active ones. A
  // task with 2 points lights marks 0 and 1.
  _points->Set(0, task.milestonePoints(), GuildBountyTask::MAX_MILESTONE_POINTS);
  _description->SetText(BountyBoardUtils::GetTitleLocale(task));
}

void GuildBountyBoardBaseItem::SetBackground(const Ref<Sprite>& back, const Ref<Sprite>& paper) {
  _background->SetSprite(back);
  _paper->SetSprite(paper);
}

// ---- cards for each state of a task

void GuildBountyBoardFreeItem::Init(const GuildBountyTask& task, bool activeRightNow) {
  GuildBountyBoardBaseItem::Init(task, activeRightNow);
  ShowDifficulty(_difficultyBackground, _difficultyText, task.difficulty());
  // The block covers the card while the player can't take the task.
  SetShown(_block, !activeRightNow);
}

void GuildBountyBoardInProgressItem::OnCreated() {
  // Without this call the card would no longer react to clicks.
  GuildBountyBoardBaseItem::OnCreated();
  _timer->onEnded.Add(this, [this] { onCancel.Raise(); });
}

// Another member's task whose time is over keeps its end time in the countdown, so a later frame
// raises onEnded and with it onCancel.
void GuildBountyBoardInProgressItem::Init(const GuildBountyTask& task, bool activeRightNow) {
  GuildBountyBoardBaseItem::Init(task, activeRightNow);
  // The player's own task stays on the board when its time is over. Without Stop, the ended timer would
  // refresh the board, which would start the timer again, and so on.
  if (!_timer->Start(task.endTime()) && activeRightNow) _timer->Stop();

  LazyInjection<player::IUserInfoService> users;
  const int64_t taker = task.userId();
  // The portrait is shown at once, with an empty avatar code if the user isn't known yet. The
  // listener below fills it in later.
  const RKUserInfo* known = users->GetUserByUID(taker);
  _avatar->Show(taker, known ? known->avatar_ref : "");
  // Answers may be about other users, so the taker is looked up in each one. `taker` is captured
  // by value, because this method's variables are gone by then.
  _onUsers = users->onCustomUsersUpdated.AddListener([this, taker](const auto& answer) {
    if (const RKUserInfo* user = answer.Find(taker)) _avatar->Show(taker, user->avatar_ref);
  });
  // Requested only after the listener is in place, so that the answer can't be missed.
  if (!known) users->UpdateCustomUserInfo(taker);
}

// Dropping the subscription keeps late user data from reaching a cleared card, and stopping the
// countdown keeps it from raising onCancel.
void GuildBountyBoardInProgressItem::OnClearResources() {
  _onUsers = {};
  if (_timer) _timer->Stop();
}

void GuildBountyBoardMyTaskItem::Init(const GuildBountyTask& task, bool activeRightNow) {
  GuildBountyBoardInProgressItem::Init(task, activeRightNow);
  // The quest may be missing. Then the progress is 0 out of the goal in the task's own objective,
  // and the card counts as not completed.
  const goals::QuestPtr quest = LazyInjection<goals::IQuestService>()->GetQuest(task.questId());
  const goals::IGoal* goal = quest ? quest->firstGoal() : nullptr;
  _progressBar->SetProgress(goal ? goal->currentProgress() : 0,
                            goal ? goal->goal() : task.bountyQuestObjective().goal);

  const bool isCompleted = quest && quest->completed();
  for (const Ref<SceneObject>& part : _completedObjects) part->SetActive(isCompleted);
  for (const Ref<SceneObject>& part : _inProgressObjects) part->SetActive(!isCompleted);
  RectTransform& paper = _paper->rectTransform();
  // Only the right edge moves, and the top offset is kept. The settings are distances inwards: a
  // setting of 40 gives an offset of -40.
  paper.SetOffsetMax(
      {isCompleted ? -_paperCompleteRightOffset : -_paperInProgressRightOffset, paper.offsetMax().y});
  // `isCompleted` implies that there is a quest, so `quest` can be used here without another
  // check. Only the first reward is shown.
  const bool hasReward = isCompleted && !quest->rewards().empty();
  SetShown(_reward, hasReward);
  if (hasReward) _reward->InitLight(quest->rewards().front());
}

// ---- MilestoneParticipantItem

void MilestoneParticipantItem::OnCreated() { _button->AddClickListener(this, onClick); }

void MilestoneParticipantItem::SetModel(const Model& participant) {
  _score->SetText(std::to_string(participant.score));
  _playerName->SetText(participant.nickname);
  _background->SetSprite(participant.isCurrentPlayer ? _selfSprite : _otherSprite);
  _avatar->Show(participant.userId, participant.avatarCode);
}

}  // namespace guild_gui
