/*
 * Runs the shell game from its start window to the exit. A choice in the start window opens the
 * game's window, whose clicks go to `manager`. The answers return through OnGameEvent into
 * `_events`, and ProcessEvents plays them one at a time as a ShellVisualState held in `_visual`.
 * While one plays, clicks on boxes are ignored. Closing sets `_window` to none and drops the
 * queue, so late events find nothing to act on.
 */
#include "gui/shell/ShellGamePresenter.h"

#include "core/audio/AudioHelper.h"
#include "core/audio/IAudioManager.h"
#include "game/data/games/IShellGameLibrary.h"
#include "game/shell/ShellGameEvents.h"
#include "gui/shell/ShellGameRewardList.h"
#include "gui/shell/ShellGameStartWindow.h"
#include "gui/shell/ShellVisualStates.h"
#include "gui/shell/screen/ShellGameWidgets.h"
#include "gui/shell/screen/ShellGameWindow.h"
#include "libs/logging/CustomLog.h"

namespace shell_gui {

ShellGamePresenter::ShellGamePresenter(IShellGameManager& shellGameManager, IShellGameLibrary& library)
    : manager(shellGameManager), _library(library) {
  manager.onNewShellEvent.AddListener(this, &ShellGamePresenter::OnGameEvent);
  manager.onRollRefused.AddListener(this, &ShellGamePresenter::OnRollFailed);
  preview.onBoxClicked.Add(this, &ShellGamePresenter::OnRollClick);
}

void ShellGamePresenter::ShowStartGame() {
  using State = ShellGameStartWindow::State;
  const auto start = LoadWindow<ShellGameStartWindow>();
  // Wraps a choice so that the start window closes without ending the visit: its onClosing would
  // otherwise call CloseAndClear. Show comes before `begin`, because OnStartGameClick uses
  // `_window` and OnGameEvent drops events while there is none.
  auto choice = [this, start](std::function<void()> begin) {
    return [this, start, begin = std::move(begin)] {
      start->onClosing.Remove(this, &ShellGamePresenter::CloseAndClear);
      start->Close();
      Show();
      begin();
    };
  };
  start->onGuildCoinPay.Add(this, choice([this] { OnStartGameClick(DealType::deal_guildcoin); }));
  start->onHardCoinPay.Add(this, choice([this] { OnStartGameClick(DealType::deal_hard); }));
  start->onContinue.Add(this, choice([this] { manager.ContinueGame(); }));
  start->onClosing.Add(this, &ShellGamePresenter::CloseAndClear);
  start->Init(manager.HasStartedGame() ? State::Continue : State::NewGame, _library.template_().play_price,
              _library.template_().play_price_hard);
  start->Show();
}

void ShellGamePresenter::Show() {
  // Leftovers of the previous game go even if the window is still open, as it is after a bomb or a
  // victory.
  _visual.reset();
  _events.clear();
  if (_window) return;
  AudioHelper::SetMusic(IAudioManager::ShellGameMusicPlaylist);
  _window = LoadWindow<ShellGameWindow>();
  _window->onEndGame.Add(this, &ShellGamePresenter::OnOpenFullRewards);
  _window->onOpenFullRewardList.Add(this, &ShellGamePresenter::OnOpenFullRewards);
  _window->onLoose.Add(this, &ShellGamePresenter::OnShowLastWarning);
  _window->onRetry.Add(this, [this] {
    // This comes after the button's animation. Meanwhile the player may have opened the last warning, which
    // has its own button for a retry.
    if (!_lastWarning) OnRetryClick();
  });
  _window->onSkip.Add(this, &ShellGamePresenter::SkipVisuals);
  _window->onClosing.Add(this, &ShellGamePresenter::OnWindowClosing);
  preview.Show();
  _window->Show();
}

void ShellGamePresenter::CloseAndClear() {
  // Without a game window there is no onClosing to wait for, so the exit is reported directly.
  if (_window)
    _window->Close();
  else
    OnWindowClosing();
}

void ShellGamePresenter::OnWindowClosing() {
  _window = nullptr;
  _events.clear();
  _visual.reset();
  // The callback of this timer uses `_window` without a check, so it must not run after closing.
  _shuffle.Kill();
  preview.Hide();
  onExit.Raise();
  onExit.Clear();
}

// ---- input

void ShellGamePresenter::OnStartGameClick(DealType dealType) {
  _window->SetInteractive(false);
  manager.StartNewGame(dealType);
}

void ShellGamePresenter::OnRollClick(int32_t boxPosition) {
  if (!_window || _visual) return;
  _window->SetInteractive(false);
  if (!manager.RollShell(boxPosition)) OnRollFailed();
}

void ShellGamePresenter::OnRollFailed() {
  // RollShell's result and onRollRefused both lead here; a second call while the window is closing
  // does nothing.
  if (!_window) return;
  CustomLog::LogError("Shell rolled with errors, canceling game");
  _window->Close();
}

void ShellGamePresenter::OnRetryClick() {
  if (!_window) return;
  HideLossEffects();
  // No SetInteractive(false) here: it would allow double taps, and a second tap would open a box.
  manager.PayForRetry();
}

void ShellGamePresenter::OnOpenFullRewards() {
  // No price is passed, so this is a plain list even after a bomb, when `state` is Loose.
  if (_window && !rewards.isEmpty()) ShowRewardList({});
}

void ShellGamePresenter::OnShowLastWarning() {
  HideBombFrame();
  _lastWarning = ShowRewardList(_retryPrice);
  _lastWarning->onBuyRetry.Add(this, &ShellGamePresenter::OnRetryClick);
}

Ref<ShellGameRewardListPresenter> ShellGamePresenter::ShowRewardList(
    const std::optional<PriceContainer>& retryPrice) {
  std::vector<Reward> won;
  for (const auto& [kind, reward] : rewards.rewards()) won.push_back(reward);
  const auto list = NewPresenter<ShellGameRewardListPresenter>();
  list->onEndGame.Add(this, &ShellGamePresenter::OnEndGameFromPopupClick);
  list->ShowRewardList(_window->rewardsSubDialogRoot, _window, std::move(won), state, retryPrice);
  return list;
}

// If the player stops during the game, the window closes. After a bomb or a victory, ShellGameStartWindow
// opens again.
void ShellGamePresenter::OnEndGameFromPopupClick() {
  if (!_window) return;
  if (state == ShellGameState::InProgress) {
    manager.FinishGame();
    return _window->Close();
  }
  HideLossEffects();
  _window->SetInteractive(false);
  _window->ResetState();
  // The start window waits for the manager's callback. The player may have closed the game
  // meanwhile, so `_window` is checked again.
  manager.FinishGame({this, [this] {
                        if (_window) ShowStartGame();
                      }});
}

void ShellGamePresenter::HideBombFrame() {
  if (const auto frame = std::exchange(_bombWidget, nullptr)) frame->Hide();
}

void ShellGamePresenter::HideLossEffects() {
  _window->SetWarningFrameEnabled(false);
  HideBombFrame();
  preview.HideBomb();
}

// ---- the events

void ShellGamePresenter::OnGameEvent(const ShellGameEventPtr& event, const std::vector<ShellGameEventPtr>&) {
  if (!_window) return;
  _events.push_back(event);
  ProcessEvents();
}

// Takes events until one needs time to show. A state that finishes inside Process is already
// canceled, so the loop goes straight on. One that is still playing becomes `_visual` and ends the
// loop until OnVisualFinished. For example, a levelStarted for a level that isn't new is done in
// one pass, and a shellPositonOpenStarted behind it then stays in `_visual`.
void ShellGamePresenter::ProcessEvents() {
  while (_window && !_visual && !_events.empty()) {
    const ShellGameEventPtr event = std::move(_events.front());
    // Popped before Process, which may close the window and so clear `_events`.
    _events.pop_front();
    const auto visual = ShellVisualStateFactory::SpawnProcessor(event, *this);
    const bool isStaged = visual && CatchAndLog("an event of the shell game", [&] { visual->Process(); });
    if (!_window || !isStaged || visual->canceled()) continue;
    _visual = visual;
    // Added after Process, so a state that finishes at once doesn't call ProcessEvents from within
    // this loop.
    _visual->onCancel.Add(this, &ShellGamePresenter::OnVisualFinished);
  }
  if (_window) _window->SetInteractive(!_visual);
}

void ShellGamePresenter::OnVisualFinished() {
  _visual.reset();
  ProcessEvents();
}

void ShellGamePresenter::SkipVisuals() {
  // The copy keeps the state alive while Cancel runs, since finishing resets `_visual`.
  if (const auto visual = _visual) visual->Cancel();
}

// ---- used by the subclasses of ShellVisualState

Ref<ShellGameRewardWidget> ShellGamePresenter::GetRewardWidget() {
  return guiManager().LoadWidget<ShellGameRewardWidget>(_window->widgetsRoot, true, "ShellGameReward");
}

Ref<ShellBoxContentPreview> ShellGamePresenter::GetPreviewWidget(bool isBomb) {
  Pool& pool = isBomb ? _bombPool : _rewardPool;
  // Loads a widget just when the pool has none to spare. If one level took two reward previews and
  // the next takes three, the first two are reused and one is loaded.
  if (pool.used == pool.widgets.size())
    pool.widgets.push_back(
        guiManager().LoadWidget<ShellBoxContentPreview>(_window->widgetsRoot, false, pool.name));
  const Ref<ShellBoxContentPreview> widget = pool.widgets[pool.used++];
  widget->object().SetActive(true);
  return widget;
}

void ShellGamePresenter::HidePreviewWidgets() {
  for (Pool* pool : {&_rewardPool, &_bombPool})
    while (pool->used > 0) pool->widgets[--pool->used]->Hide();
}

void ShellGamePresenter::ShowLoose(const std::optional<PriceContainer>& retryPrice) {
  _retryPrice = retryPrice;
  _bombWidget = guiManager().LoadWidget<ShellGameBombFrameWidget>(_window->arcadeScreen());
  _bombWidget->Show();
  _window->ShowLoose(retryPrice);
}

// The visual that calls this finishes right afterwards, so it no longer blocks OnRollClick. During
// a shuffle, clicks on boxes stay off through SetPreviewClickEnabled until this timer ends.
void ShellGamePresenter::LetHimPickAfter(float seconds) {
  auto letHimPick = [this] {
    _window->SetButtonsEnabled(true);
    _window->SetArcadeTitleMode(LevelsTitleMode::SelectBox);
    _window->SetLevelsProgressEnabled(false);
    _window->SetPreviewClickEnabled(true);
  };
  if (seconds <= 0) return letHimPick();
  _shuffle = Sequence(this).AppendInterval(seconds).OnComplete(letHimPick);
}

}  // namespace shell_gui
