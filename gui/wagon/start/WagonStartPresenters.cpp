/*
 * Leads the player into a round through three windows: start, tutorial and countdown. The start
 * presenter waits for session data if there is none yet, then shows its window and runs the loaded
 * game on a click. The other two keep the caller's delegate and call it when their window closes,
 * so the caller decides what follows. Each loads its window and adds handlers before showing it.
 */
#include "gui/wagon/start/WagonStartPresenters.h"

#include <cmath>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/games/WagonPayloads.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/Timer.h"
#include "engine/motion/Tween.h"
#include "game/wagon/IWagonGameFacade.h"
#include "game/wagon/WagonStatFlow.h"
#include "gui/localisation/Texts.h"
#include "gui/wagon/start/WagonStartWindows.h"
#include "libs/base/Numbers.h"

namespace wagon_gui {

// ---- the start window

WagonGameStartWindowPresenter::WagonGameStartWindowPresenter(IWagonGameFacade& wagonGameFacade,
                                                             IRKCommandDispatcher& dispatcher)
    : _wagonGameFacade(wagonGameFacade) {
  // Either event cancels the wait, so a late answer no longer opens the window.
  dispatcher.onPreLogin.Add(this, &WagonGameStartWindowPresenter::StopWaiting);
  wagonGameFacade.onEventFinished().AddListener(this, &WagonGameStartWindowPresenter::StopWaiting);
}

void WagonGameStartWindowPresenter::RequestGameDataAndShowWindow() {
  if (_wagonGameFacade.wagonSessionData()) return ShowStartWindow();
  // Subscribes before LoadGame, so that an answer arriving during that call isn't missed.
  _waiting = _wagonGameFacade.onSessionDataReady().AddListener(
      StayingFor(&WagonGameStartWindowPresenter::ShowStartWindow));
  _wagonGameFacade.LoadGame();
}

void WagonGameStartWindowPresenter::StopWaiting() {
  // Clearing `_waiting` may release the last hold on this presenter. `stay` keeps it alive until
  // the method returns.
  const auto stay = Stay();
  _waiting = {};
}

void WagonGameStartWindowPresenter::ShowStartWindow() {
  StopWaiting();
  if (guiManager().WindowInStack<WagonGameStartWindow>()) return;  // the player has tapped twice
  _window = LoadWindow<WagonGameStartWindow>();
  _window->onStartClick.Add(this, &WagonGameStartWindowPresenter::OnStart);
  _wagonGameFacade.onEventFinished().AddListener(this, &WagonGameStartWindowPresenter::CloseWindow);
  // The session data is present on both paths: the direct call has checked it, and the other one
  // runs when it is ready.
  _window->Init(_wagonGameFacade.HasExtraTime(), _wagonGameFacade.wagonSessionData()->duration);
  _window->Show();
  WagonStats().OpenBriefing();
}

void WagonGameStartWindowPresenter::OnStart() {
  // A second click must not run the game again while the window is still open. CloseWindow comes
  // as the callback of RunLoadedGame.
  _window->onStartClick.Clear();
  _wagonGameFacade.RunLoadedGame({this, &WagonGameStartWindowPresenter::CloseWindow});
}

void WagonGameStartWindowPresenter::CloseWindow() {
  if (_window) _window->CloseWith({});
}

// ---- the tutorial

void WagonTutorialPresenter::ShowWindow(Delegate<> onWindowClosed) {
  _onWindowClosed = std::move(onWindowClosed);
  _window = LoadWindow<WagonTutorialWindow>();
  _window->onClosed.Add(this, &WagonTutorialPresenter::OnClosed);
  _window->onShown.Add(this, &WagonTutorialPresenter::OnShown);
  // The button stays off until `continueTimeDelay` has passed after the window is shown.
  _window->SetContinueActive(false);
  _window->Show();
}

void WagonTutorialPresenter::OnShown() {
  _window->onContinueClicked.Add(_window.get(), &WagonTutorialWindow::Close);
  // Unscaled time lets the delay run even if game time is slowed or stopped. The lambda holds its
  // own reference to the window.
  Sequence(_window.get())
      .AppendInterval(_window->continueTimeDelay)
      .Append([window = _window] { window->SetContinueActive(true); })
      .SetUnscaled();
}

// ---- the countdown

void WagonPreviewPresenter::ShowWindow(Delegate<> onWindowClosed) {
  _onWindowClosed = std::move(onWindowClosed);
  _window = LoadWindow<WagonPreviewWindow>();
  // This text stays until the timer first reports progress.
  _window->SetText(Localized("gui/window/wagon_game/prepare"), false);
  _window->onShown.Add(this, &WagonPreviewPresenter::OnShown);
  _window->onClosed.Add(this, &WagonPreviewPresenter::OnClosed);
  _window->Show();
}

void WagonPreviewPresenter::OnShown() {
  // Timers are registered by name, so one left from an earlier countdown is removed first.
  _scheduler.ForceKillTimer(WagonStartGameTimer);
  _scheduler.Register(WagonStartGameTimer, TimeSeconds, {this, &WagonPreviewPresenter::OnEndTimer})
      ->onProgressCallbackWithTimer.Add(this, &WagonPreviewPresenter::SetTimerText);
}

void WagonPreviewPresenter::SetTimerText(float, Timer& timer) {
  // Rounding up turns 2.4 into "3" and 0.3 into "1". At zero the text is left alone, so "0" never
  // appears.
  if (_window && timer.duration() > 0)
    _window->SetText(std::to_string(ToInt32(std::ceil(timer.duration()))), true, true);
}

void WagonPreviewPresenter::OnEndTimer(const std::string&) {
  if (!_window) return;
  // The end is a chain: the text animation, then the window's wait, then Close, which leads to
  // OnClosed and the caller's delegate.
  _window->SetText(
      Localized("gui/window/wagon_game/go"), true, false,
      {this, [this] { _window->WaitAndTriggerAction({_window.get(), &WagonPreviewWindow::Close}); }});
}

}  // namespace wagon_gui
