/*
 * Turns each event of the shell game into a piece of animation. SpawnProcessor picks the state for
 * the event's type, and ShellGamePresenter calls Process and then waits for onCancel, which Finish
 * raises. A state may finish inside Process or later from a tween's callback, and Cancel brings
 * the end forward when the player skips. The states update the presenter's `rewards` and `state`
 * as they play, so these follow what the player has seen rather than what the manager already
 * knows.
 */
#include "gui/shell/ShellVisualStates.h"

#include "core/audio/AudioHelper.h"
#include "game/shell/ShellGameEvents.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/shell/ShellGamePresenter.h"
#include "gui/shell/ShellGameRewardCarouselItem.h"
#include "gui/shell/screen/GroupedRewardsPannel.h"
#include "gui/shell/screen/ShellGameWidgets.h"
#include "gui/shell/screen/ShellGameWindow.h"
#include "gui/shell/stage/BoxView.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace shell_gui {

void ShellVisualState::Finish() {
  // Keeps this object alive, because onCancel lets the presenter release it.
  const auto self = shared_from_this();
  // The flag is set before the event is raised, so a skip and a tween that both end here raise
  // onCancel once.
  if (!std::exchange(_canceled, true)) onCancel.Raise();
}

namespace {

void Play(GUISound sound) { AudioHelper::PlaySound(AudioHelper::SoundGroup::ShellGame, sound); }

void ShowBoxes(ShellGamePreviewPresenter& preview, const RKShellGameLevel& level, bool resetAnimation) {
  // An empty entry counts as an open box: five entries, two of them empty, give a size of 5 and 2
  // opened.
  const auto opened = std::ranges::count_if(level.shells, [](const auto& shell) { return !shell; });
  preview.ShowBoxes(int32_t(level.shells.size()), int32_t(opened), resetAnimation);
}

// The base of all visual states, for events of the type `Kind`.
template <class Kind>
class StateOf : public ShellVisualState {
 public:
  // The presenter's window must be open at this point, since the state keeps a reference to it.
  // ProcessEvents checks this before it asks for a state.
  StateOf(const ShellGameEvent& event, ShellGamePresenter& presenter)
      : event(static_cast<const Kind&>(event)),
        presenter(presenter),
        window(presenter.window()),
        preview(presenter.preview) {}

 protected:
  Delegate<> finish() { return {this, &StateOf::Finish}; }

  // A copy, because the presenter lets go of the event while the animation may still be running.
  const Kind event;
  ShellGamePresenter& presenter;
  ShellGameWindow& window;
  ShellGamePreviewPresenter& preview;
};

class ShellVisualStateGameStarted final : public StateOf<ShellGameStared> {
  using StateOf::StateOf;

  void Process() override {
    if (!event.isSuccessStart) {
      CustomLog::LogWarning("Unable to start shell game!");
      // No Finish is needed here: closing clears the presenter's window, and ProcessEvents then
      // stops.
      return presenter.CloseAndClear();
    }
    presenter.rewards.ResetRewards();
    presenter.rewards.AddReward(event.startRewards);
    window.SetRewards(event.startRewards);
    window.SetButtonsEnabled(false);
    _blink = preview.ShowGameStart().OnComplete(finish());
    Play(GUISound::a_start_game);
  }
  void Cancel() override { _blink.Complete(true); }

  Tween _blink;
};

class ShellVisualStateChangeLevel final : public StateOf<ShellLevelChanging> {
  using StateOf::StateOf;

  void Process() override {
    (event.startLevel ? window.FadeInScreen() : window.AnimateProgressBar(event.toLevel, event.maxLevel))
        .OnComplete(this, &ShellVisualStateChangeLevel::ShowLevel);
  }
  void ShowLevel() {
    Play(GUISound::a_next_level);
    ShowBoxes(preview, event.levelData, true);
    window.ShowNextLevel(event.toLevel, event.maxLevel, true);
    preview.AnimateCameraFOV().OnComplete(finish());
  }
};

// If the level is new, shows what the boxes contain and shuffles them.
class ShellVisualStateStartLevel final : public StateOf<ShellLevelStarted> {
  using StateOf::StateOf;

  void Process() override {
    // Needed after a retry, when the state is still Loose.
    presenter.state = ShellGameState::InProgress;
    window.ShowNextRoll(event.levelNumber, event.maxLevel,
                        presenter.manager.HasRewards() && event.isNewLevel);
    Play(GUISound::a_reward_preview);
    if (event.isNewLevel) return Reveal();
    ShowBoxes(preview, event.levelData, false);
    // There is nothing to reveal on a level that isn't new, so the player may pick at once. Finish
    // inside Process lets the queue go straight on.
    presenter.LetHimPickAfter(0);
    Finish();
  }

  void Reveal() {
    preview.ResetOpenChestsPositions();
    window.SetPreviewClickEnabled(false);
    const std::vector<Vector3> boxes = preview.GetCloseBoxesPositions();
    float seconds = 0;
    // Pairs the closed boxes' positions with the entries that aren't empty. For a win, an empty
    // entry and a bomb there are two positions: the win takes the first and the bomb the second.
    for (auto box = boxes.begin(); const std::optional<RKShellInfo>& shell : event.levelData.shells) {
      if (!shell || box == boxes.end()) continue;
      const Vector3 place = window.GetPositionOnPreview(*box++);
      // Comes after `box` has moved on, so that a win without rewards still uses up its position.
      if (shell->win && shell->rewards.empty()) continue;
      const Ref<ShellBoxContentPreview> widget = presenter.GetPreviewWidget(!shell->win);
      if (shell->win) widget.As<ShellGameRewardPreview>()->Init(shell->rewards.front(), false);
      widget->transform().SetPosition(place);
      // The previews start together, so their durations aren't added up.
      seconds = widget->Show().duration();
    }
    // The normal end goes through Cancel too, so a skip just brings the shuffle forward.
    Sequence(this)
        .AppendInterval(seconds + GUIConstants::settings().arcade.rewardShowBeforeRollTime)
        .OnComplete(this, &ShellVisualStateStartLevel::Cancel);
  }

  void Cancel() override {
    // The timer may still fire after a skip, and must not start a second shuffle.
    if (canceled()) return;
    presenter.HidePreviewWidgets();
    Play(GUISound::a_shuffle);
    presenter.LetHimPickAfter(preview.Shuffle());
    Finish();
  }
};

// Shakes the chosen box until the server has answered.
class ShellVisualStateOpenStartedShell final : public StateOf<ShellGameShellOpenStarted> {
  using StateOf::StateOf;

  void Process() override {
    window.SetArcadeTitleMode(LevelsTitleMode::Hidden);
    window.SetLevelsProgressEnabled(true);
    window.SetButtonsEnabled(false);
    // This state has no timer of its own. Until the manager's event ends it, events such as the
    // win or the bomb wait in the presenter's queue.
    presenter.manager.onShellOpened.AddListener(this, &ShellVisualStateOpenStartedShell::Finish,
                                                TavrekEventListenerStrategy::SessionOneShot);
    preview.Open(event.shellPosition);
    preview.HideBoxes(true);
    Play(GUISound::a_pick_box);
  }
};

class ShellVisualStateOpenEndedShell final : public StateOf<ShellGameShellOpenEnded> {
  using StateOf::StateOf;

  void Process() override {
    const Ref<BoxView> box = preview.GetLastOpen();
    if (!box) return Finish();
    box->SetReadyToOpen();
    Sequence(this).AppendInterval(box->openTime).OnComplete(finish());
  }
  // The timer may call Finish once more after a skip, which has no effect.
  void Cancel() override { Finish(); }
};

// Shows the first reward in the middle of the screen, then lets it fly to the panel that counts rewards.
class ShellVisualStateRollWin final : public StateOf<ShellRollWin> {
  using StateOf::StateOf;

  void Process() override {
    // The collection takes all of the event's rewards, while the animation shows just the first.
    presenter.rewards.AddReward(event.rewards);
    if (event.rewards.empty()) return Finish();
    const Vector3 box = window.GetPositionOnPreview(preview.GetLastOpenPosition());
    window.particles->ShowParticle(event.rewards.front(), 3, box);
    _widget = presenter.GetRewardWidget();
    _widget->Show(event.rewards.front(), box)
        .AppendInterval(GUIConstants::settings().arcade.rewardShowInFullScreenTime)
        .OnComplete(this, &ShellVisualStateRollWin::Cancel);
    _screenFade = window.SetScreenFade(0.5f);
    Play(GUISound::a_pick_reward);
  }

  // Normally runs twice. The first call, from the timer or a skip, takes `_widget` and sends it to
  // the panel. The next one, when the widget arrives or on another skip, finds none, completes the
  // fade and finishes.
  void Cancel() override {
    const Ref<ShellGameRewardWidget> widget = std::exchange(_widget, nullptr);
    if (!widget) {
      _screenFade.Complete();
      return Finish();
    }
    preview.HideBoxes(false);
    // The panel counts the reward when it arrives, even if the player has skipped the animation.
    widget->Hide(window.GetDumpPositionFor(event.rewards.front()),
                 {&window, [&window = window, reward = event.rewards.front(), self = Ref(this)] {
                    // The callback is tied to the window and holds its own copy of the reward,
                    // because after a second skip this state may be gone before the widget
                    // arrives.
                    window.AddReward(reward);
                    if (self) self->Cancel();
                  }});
  }

  Ref<ShellGameRewardWidget> _widget;  // none as soon as the reward flies to the panel
  Tween _screenFade;
};

class ShellVisualStateLoose final : public StateOf<ShellLoose> {
  using StateOf::StateOf;

  void Process() override {
    presenter.state = ShellGameState::Loose;
    window.SetArcadeTitleMode(LevelsTitleMode::BombTitle);
    window.SetLevelsProgressEnabled(false);  // the title takes the progress bar's place
    preview.HideBoxes(false);
    // The retry offer waits for the bomb's animation, and is in place before Finish lets the
    // window become interactive again.
    preview.ShowBomb().OnComplete(this, [this] {
      presenter.ShowLoose(event.retryPrice);
      Finish();
    });
    Play(GUISound::a_pick_bomb);
  }
};

class ShellVisualStateNoMoreLevels final : public StateOf<ShellGameNoMoreLevels> {
  using StateOf::StateOf;

  void Process() override {
    // Must be set before OnOpenFullRewards, because the reward list picks the victory template
    // from it.
    presenter.state = ShellGameState::Win;
    window.SetVictoryScreen();
    _blink = preview.ShowVictory().OnComplete(this, [this] {
      window.SetArcadeTitleMode(LevelsTitleMode::Hidden);
      presenter.OnOpenFullRewards();
      Finish();
    });
    Play(GUISound::a_complete_game);
  }
  // Completing the tween still runs its callback, so a skip also opens the reward list.
  void Cancel() override { _blink.Complete(true); }

  Tween _blink;
};

}  // namespace

// Each type must lead to the class built on its own kind of event, because StateOf casts without a
// check. An unknown type gives null, and ProcessEvents then goes on to the next event.
std::shared_ptr<ShellVisualState> ShellVisualStateFactory::SpawnProcessor(const ShellGameEventPtr& event,
                                                                          ShellGamePresenter& presenter) {
  switch (event->type()) {
    using enum ShellGameEventType;
    case gameStarted:
      return std::make_shared<ShellVisualStateGameStarted>(*event, presenter);
    case LevelChanging:
      return std::make_shared<ShellVisualStateChangeLevel>(*event, presenter);
    case levelStarted:
      return std::make_shared<ShellVisualStateStartLevel>(*event, presenter);
    case rollWin:
      return std::make_shared<ShellVisualStateRollWin>(*event, presenter);
    case rollLoose:
      return std::make_shared<ShellVisualStateLoose>(*event, presenter);
    case noLevelsLeft:
      return std::make_shared<ShellVisualStateNoMoreLevels>(*event, presenter);
    case shellPositonOpenStarted:
      return std::make_shared<ShellVisualStateOpenStartedShell>(*event, presenter);
    case shellPositionOpenEnded:
      return std::make_shared<ShellVisualStateOpenEndedShell>(*event, presenter);
    default:
      CustomLog::LogError(Format("Unknown ShellGameEventType {0}", event->type()));
      return nullptr;
  }
}

}  // namespace shell_gui
