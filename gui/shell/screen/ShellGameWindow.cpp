/*
 * Turns calls about the state of the game into what the window shows, and turns button clicks into
 * events for its listeners. It doesn't decide how the game goes on. Fades of the arcade's screen
 * share one tween, so that two of them don't compete for the same alpha. Whether the buttons react
 * depends on two flags, set separately and combined in UpdateControls. The counters are left to
 * the rewards panel, which also supplies the position to which a reward flies.
 */
#include "gui/shell/screen/ShellGameWindow.h"

#include "engine/input/InputModule.h"
#include "engine/motion/TweenAnimation.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/PreviewConnector.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/shell/screen/GroupedRewardsPannel.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/prices/BuyButton.h"
#include "libs/base/Text.h"

namespace shell_gui {

void ShellGameWindow::OnCreated() {
  _endGameButton->AddClickListener(this, onEndGame);
  _looseButton->AddClickListener(this, onLoose);
  // The buy button reports a price, which onRetry doesn't carry, so the event is raised through a
  // lambda instead of being connected directly.
  _retryButton->onBuy.Add(this, [this](const PriceContainer&) { onRetry.Raise(); });
  _skipButton->AddClickListener(this, onSkip);
  _rewardsButton->AddClickListener(this, onOpenFullRewardList);
  _previewConnector->Init();
  _rewardsPannel->ClearRewards();
}

// ---- the arcade's screen

Ref<SceneObject> ShellGameWindow::arcadeScreen() const { return &_previewConnector->object(); }

Vector3 ShellGameWindow::GetPositionOnPreview(const Vector3& position) const {
  return _previewConnector->GetWorldUIPosition(position);
}

void ShellGameWindow::SetPreviewClickEnabled(bool isEnabled) {
  _previewConnector->SetClickEnabled(isEnabled);
}

void ShellGameWindow::SetArcadeTitleMode(LevelsTitleMode mode) {
  auto write = [this](const char* key, const Color& color) {
    _levelsTitle->SetText(Localized(key));
    _levelsTitle->SetColor(color);
  };
  // In Hidden mode the last text and colour stay in the label, which is merely switched off.
  SetShown(_levelsTitle, mode != LevelsTitleMode::Hidden);
  if (mode == LevelsTitleMode::SelectBox) write("gui/window/shell_game/choose_locker", _selectBoxColor);
  if (mode == LevelsTitleMode::BombTitle) write("gui/window/shell_game_bomb/title", _bombColor);
  if (mode == LevelsTitleMode::Victory) write("gui/window/shell_game/win", _victoryColor);
}

Tween ShellGameWindow::FadeInScreen() {
  return FadeScreen(1, GUIConstants::settings().arcade.screenFadeInTime);
}

Tween ShellGameWindow::SetScreenFade(float value) { return FadeScreen(value, 0.25f); }

Tween ShellGameWindow::FadeScreen(float to, float seconds) {
  // The running fade has to end first, or both tweens would write to the alpha. The new one starts
  // from wherever the old one stopped.
  _screenFade.Kill();
  return _screenFade = TweenAlpha(_screenFader, to, seconds);
}

// ---- the level

Tween ShellGameWindow::AnimateProgressBar(int32_t level, int32_t maxLevel) {
  // For level 3 the bar fills from 2 to 3. The time passed grows with the number of levels: with a
  // fillBarTime of 0.5 and 10 levels it is 5.
  return _progressBar->SetProgressAnimated(level - 1, level, maxLevel,
                                           GUIConstants::settings().arcade.fillBarTime * float(maxLevel),
                                           CustomProgressBar::OldProgressSetup::SetToEnd);
}

void ShellGameWindow::SetNextLevel(int32_t level, int32_t maxLevel) {
  SetLevelsTextEnabled(true);
  _levelForeground->SetText(std::to_string(level));
  _levelBackground->SetText(Format("/ {0}", maxLevel));
}

void ShellGameWindow::ShowNextLevel(int32_t level, int32_t maxLevel, bool animate) {
  SetNextLevel(level, maxLevel);
  // Fading to 0 removes the darkness that FadeInScreen has put over the arcade's screen.
  FadeScreen(0, GUIConstants::settings().arcade.screenFadeOutTime);
  // Two yoyo loops let the number grow to 1.25 and shrink back to 1, in half a second altogether.
  if (animate) TweenScale(_levelForeground, 1.25f, 0.25f).From(1).SetLoops(2, LoopType::yoyo);
}

void ShellGameWindow::SetLevelsProgressEnabled(bool enabled) { SetShown(_progressBar, enabled); }

// ---- the state of the game

void ShellGameWindow::ShowNextRoll(int32_t level, int32_t maxLevel, bool canTakeRewards) {
  // Removes what ShowLoose or a title has left behind. The warning frame and the two button flags
  // are not touched, so they stay as they were.
  ResetState();
  _progressBar->SetProgress(level, maxLevel);
  SetLevelsProgressEnabled(true);
  SetShown(_endGameButton, canTakeRewards);
}

void ShellGameWindow::ShowLoose(const std::optional<PriceContainer>& retryPrice) {
  // Without a price no retry is offered, and the player can only give up.
  SetShown(_retryButton, retryPrice.has_value());
  if (retryPrice) _retryButton->SetPrice(retryPrice, BuyActionType::RetryShellGame);
  SetShown(_looseButton, true);
  SetShown(_endGameButton, false);
  // This makes the buttons visible, but they react only if SetInteractive(true) is in force as
  // well.
  SetButtonsEnabled(true);
  SetWarningFrameEnabled(true);
  SetLevelsProgressEnabled(false);
}

void ShellGameWindow::SetVictoryScreen() {
  SetArcadeTitleMode(LevelsTitleMode::Victory);
  SetLevelsProgressEnabled(false);
  // A fade that is still running would overwrite the alpha set on the next line.
  _screenFade.Kill();
  _screenFader->SetAlpha(0);
}

void ShellGameWindow::SetWarningFrameEnabled(bool enabled) {
  SetShown(_warningFrame, enabled);
  // The animation starts from its beginning each time the frame appears, and rests while the frame
  // is hidden.
  if (enabled)
    _warningFrame->tween().Restart();
  else
    _warningFrame->tween().Pause();
}

void ShellGameWindow::ResetState() {
  SetShown(_looseButton, false);
  SetShown(_retryButton, false);
  SetArcadeTitleMode(LevelsTitleMode::Hidden);
}

// ---- the buttons

void ShellGameWindow::SetInteractive(bool isInteractive) {
  _isInteractive = isInteractive;
  // The skip button is there exactly while the other buttons are blocked.
  SetShown(_skipButton, !isInteractive);
  // Otherwise the tap that skips the animation might be ignored as a double tap.
  if (!isInteractive) InputModule::ForgetTap();
  UpdateControls();
}

void ShellGameWindow::SetButtonsEnabled(bool enabled) {
  _areButtonsEnabled = enabled;
  UpdateControls();
}

void ShellGameWindow::UpdateControls() {
  // Disabled buttons are invisible. Enabled ones stay visible during an animation, when
  // `_isInteractive` is false, but don't react to taps.
  _controllsCanvasGroup->SetAlpha(_areButtonsEnabled ? 1 : 0);
  _controllsCanvasGroup->SetInteractable(_areButtonsEnabled && _isInteractive);
}

// ---- what the player has won

void ShellGameWindow::SetRewards(const std::vector<Reward>& rewards) {
  // The counters start from 0, so they show this list and nothing older. Rewards of the same group
  // add up: 10 and 20 of two resources show as 30. No particles are passed, so nothing flashes.
  _rewardsPannel->ClearRewards();
  for (const Reward& reward : rewards) _rewardsPannel->AddReward(reward);
}

void ShellGameWindow::AddReward(const Reward& reward) { _rewardsPannel->AddReward(reward, particles); }

Vector3 ShellGameWindow::GetDumpPositionFor(const Reward& reward) const {
  const Ref<GroupedRewardsWidget> widget = _rewardsPannel->GetWidgetFor(reward);
  // A reward without a counter yields the zero vector, after GetWidgetFor has logged the error.
  return widget ? widget->iconPosition() : Vector3();
}

}  // namespace shell_gui
