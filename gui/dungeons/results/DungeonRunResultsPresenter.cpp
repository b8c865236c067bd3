/*
 * Leads the player through the end of a run: the dungeon's experience, the team's experience, the
 * rewards, then the closing buttons. A stage subscribes to its widget's events before showing it,
 * and the event at its end starts the next stage. Level-up windows and the reward service
 * interrupt this chain and resume it through callbacks. These may arrive after the window was
 * closed, which is why isOpen is tested at several points.
 */
#include "gui/dungeons/results/DungeonRunResultsPresenter.h"

#include "game/economy/rewards/IRewardTaskService.h"
#include "game/heroes/roster/CharacterLevelUpManager.h"
#include "gui/dungeons/levelup/DungeonLevelUpWindowPresenter.h"
#include "gui/dungeons/milestones/DungeonMilestonePresenter.h"
#include "gui/dungeons/prepare/DungeonSettingsPresenter.h"
#include "gui/dungeons/results/DungeonEndWindow.h"
#include "gui/dungeons/results/DungeonResultsLocationWidget.h"
#include "gui/dungeons/results/DungeonRunResultsCharactersWidget.h"
#include "gui/heroes/levelup/CharacterLevelUpWindowPresenter.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons_gui {

using State = DungeonEndWindow::State;

void DungeonRunResultsPresenter::Show(uint32_t runId) {
  const RunPtr run = _dungeons.GetStartedRun(runId);
  if (!run) return CustomLog::LogError(Format("Can't get run with id: {0}", runId));
  const DungeonPtr dungeon = _dungeons.GetDungeon(run->dungeon);
  // A missing dungeon gives a null room too, so one test covers both.
  const RoomPtr room = dungeon ? dungeon->FindRoom(run->room) : nullptr;
  if (!room) {
    // There is nothing to show, but the run mustn't keep its slot forever.
    CustomLog::LogError(Format("Can't find room {0} of {1}", run->room, run->dungeon));
    return _dungeons.FinishDungeonRun(runId);
  }
  _viewModel = DungeonEndFlowModelHelper::CreateViewModel(run, dungeon, room);

  _window = LoadWindow<DungeonEndWindow>();
  _window->onInfoClick.Add(this, &DungeonRunResultsPresenter::OnInfoClick);
  _window->onGrabRewards.Add(this, &DungeonRunResultsPresenter::OnGrabRewards);
  // This runs whether the grab button or the later button closes the window.
  _window->onClosing.Add(this, [] { NewPresenter<DungeonSettingsPresenter>()->ReopenDungeonPreview(); });
  _window->Init(_viewModel);
  _window->Show();
  ShowLocation();
}

bool DungeonRunResultsPresenter::isOpen() const { return _window && !_window->isClosing(); }

// ---- the dungeon's experience

void DungeonRunResultsPresenter::ShowLocation() {
  _window->locationWidget->onDungeonNewLevelAnimationReady.Add(
      this, &DungeonRunResultsPresenter::ShowDungeonLevelUp);
  _window->locationWidget->onNextState.Add(this, &DungeonRunResultsPresenter::ShowCharacters);
  _window->locationWidget->Show(_viewModel, _window->animationSettings);
  // Show has to come first: it activates the block, and InitState measures the content with the
  // block in it.
  _window->InitState(State::LocationExp);
}

void DungeonRunResultsPresenter::ShowDungeonLevelUp(int32_t level) {
  if (!isOpen()) return;
  const auto levelUp = NewPresenter<DungeonLevelUpWindowPresenter>();
  // The widget waits for this commit before its next step; without it the animation would stop at
  // the finished level.
  levelUp->onCommit.Add(&*_window->locationWidget, &DungeonResultsLocationWidget::OnDungeonStepCommit);
  levelUp->Show(*_viewModel.EndedDungeon, level);
}

// ---- the team's experience

void DungeonRunResultsPresenter::ShowCharacters() {
  _window->charactersWidget->onLevelUp.Add(this, &DungeonRunResultsPresenter::OnShowCharacterLevelup);
  _window->charactersWidget->onNext.Add(this, &DungeonRunResultsPresenter::ShowFullScreenRewards);
  _window->charactersWidget->Show(_viewModel.characterLevelUpProgressDatas, _window->animationSettings);
  _window->InitState(State::CharactersExp);
}

// If the player skips the animation, this is called for several characters at once. The windows for their new
// levels use the same 3D scene, so they are shown one after the other.
void DungeonRunResultsPresenter::OnShowCharacterLevelup(const CharacterProgress& progress) {
  _window->charactersWidget->Pause();
  _levelledUp.push_back(progress);
  // The front entry stays queued while its window is open, so a size of 1 means that none was
  // showing. If A, B and C arrive together, A opens a window, and B and C wait for the commits.
  if (_levelledUp.size() == 1) ShowNextLevelUp();
}

void DungeonRunResultsPresenter::ShowNextLevelUp() {
  if (!isOpen()) return;
  // The last window is done, so the paused phase goes on, or the next one begins if the player
  // skipped.
  if (_levelledUp.empty()) return _window->charactersWidget->Play();
  // A copy, because the commit removes the front entry, and `progress` is still used after Show.
  const CharacterProgress progress = _levelledUp.front();
  const auto levelUp = NewPresenter<heroes_gui::CharacterLevelUpWindowPresenter>();
  levelUp->onCommit.Add(this, [this] {
    _levelledUp.pop_front();
    ShowNextLevelUp();
  });
  // From level 3 to level 5 this passes 2, the number of levels gained.
  levelUp->Show(progress.character, progress.toLevel - progress.fromLevel);
  _levelUps.ReportShown(progress.character->characterType(), progress.character->uid(), progress.toLevel);
}

// ---- rewards

void DungeonRunResultsPresenter::ShowFullScreenRewards() {
  if (!isOpen()) return;
  _window->InitState(State::Rewards);  // hides the button that skips animations
  // Joins the rewards of all types into one list for the service and the panel, without those
  // whose count isn't positive.
  for (const auto& [type, rewards] : _viewModel.stackedRewards)
    std::ranges::copy_if(rewards, std::back_inserter(_rewards),
                         [](const Reward& it) { return it.count > 0; });
  _rewardTasks.HandleReward(_rewards, {.handleRewardsByMyself = true});
  // If no reward's requirements are met, onAllRewardsHandled isn't raised.
  if (_rewards.empty() || !_rewardTasks.hasPendingRewards()) return ShowRewardPanel();
  _rewardTasks.onAllRewardsHandled.Add(this, &DungeonRunResultsPresenter::ShowRewardPanel);
}

void DungeonRunResultsPresenter::ShowRewardPanel() {
  // Removed before the window is tested, so that the service can't call this again for other
  // rewards even if the window has closed.
  _rewardTasks.onAllRewardsHandled.Remove(this, &DungeonRunResultsPresenter::ShowRewardPanel);
  if (!isOpen()) return;
  _window->rewardPanelWidget->onNext.Add(this, &DungeonRunResultsPresenter::Complete);
  _window->rewardPanelWidget->Show(_rewards, _window->animationSettings);
  // The same state again, but now the panel is active, and the window can scroll down to it.
  _window->InitState(State::Rewards);
}

void DungeonRunResultsPresenter::Complete() { _window->InitState(State::Completed); }

// ---- buttons

void DungeonRunResultsPresenter::OnInfoClick() {
  if (_viewModel.dungeonLevelUpProgressData.empty())
    return CustomLog::LogError("null progress data unexpected");
  // The last segment holds the level and experience with which the run ended.
  const LevelSegment& reached = _viewModel.dungeonLevelUpProgressData.back();
  NewPresenter<DungeonMilestonePresenter>()->ShowDungeonMilestoneInfoWithCustomFakeData(
      DungeonListItemData({_viewModel.EndedRoom}),
      {reached.currentLevel, reached.FractionAt(reached.toExp), reached.atMaxLevel});
}

void DungeonRunResultsPresenter::OnGrabRewards() {
  if (!isOpen()) return;
  // The later button closes the window without this call, which leaves the run unfinished.
  _dungeons.FinishDungeonRun(_viewModel.run->ident);
  // The test is repeated in case finishing the run has closed the window.
  if (isOpen()) _window->Close();
}

}  // namespace dungeons_gui
