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

using Self = ShellGamePresenter;

Self::ShellGamePresenter(IShellGameManager& shellGameManager, IShellGameLibrary& library)
    : manager(shellGameManager), _library(library) {
  manager.onNewShellEvent.AddListener(this, &Self::OnGameEvent);
  manager.onRollRefused.AddListener(this, &Self::OnRollFailed);
  preview.onBoxClicked.Add(this, &Self::OnRollClick);
}

void Self::ShowStartGame() {
  using State = ShellGameStartWindow::State;
  const auto start = LoadWindow<ShellGameStartWindow>();
  auto choice = [this, start](std::function<void()> begin) {
    return [this, start, begin = std::move(begin)] {
      start->onClosing.Remove(this, &Self::CloseAndClear);
      start->Close();
      Show();
      begin();
    };
  };
  start->onGuildCoinPay.Add(this, choice([this] { OnStartGameClick(DealType::deal_guildcoin); }));
  start->onHardCoinPay.Add(this, choice([this] { OnStartGameClick(DealType::deal_hard); }));
  start->onContinue.Add(this, choice([this] { manager.ContinueGame(); }));
  start->onClosing.Add(this, &Self::CloseAndClear);
  start->Init(manager.HasStartedGame() ? State::Continue : State::NewGame, _library.template_().play_price,
              _library.template_().play_price_hard);
  start->Show();
}

void Self::Show() {
  _visual.reset();
  _events.clear();
  if (_window) return;
  AudioHelper::SetMusic(IAudioManager::ShellGameMusicPlaylist);
  _window = LoadWindow<ShellGameWindow>();
  _window->onEndGame.Add(this, &Self::OnOpenFullRewards);
  _window->onOpenFullRewardList.Add(this, &Self::OnOpenFullRewards);
  _window->onLoose.Add(this, &Self::OnShowLastWarning);
  _window->onRetry.Add(this, [this] {
    if (!_lastWarning) OnRetryClick();  // this button takes longer than the one beside it, which opens that
  });
  _window->onSkip.Add(this, &Self::SkipVisuals);
  _window->onClosing.Add(this, &Self::OnWindowClosing);
  preview.Show();
  _window->Show();
}

void Self::CloseAndClear() {
  if (_window)
    _window->Close();
  else
    OnWindowClosing();
}

void Self::OnWindowClosing() {
  _window = nullptr;
  _events.clear();
  _visual.reset();
  _shuffle.Kill();
  preview.Hide();
  onExit.Raise();
  onExit.Clear();
}

// ---- what he chooses

void Self::OnStartGameClick(DealType dealType) {
  _window->SetInteractive(false);
  manager.StartNewGame(dealType);
}

void Self::OnRollClick(int32_t boxPosition) {
  if (!_window || _visual) return;
  _window->SetInteractive(false);
  if (!manager.RollShell(boxPosition)) OnRollFailed();
}

void Self::OnRollFailed() {
  if (!_window) return;
  CustomLog::LogError("Shell rolled with errors, canceling game");
  _window->Close();
}

void Self::OnRetryClick() {
  if (!_window) return;
  ClearLoss();
  manager.PayForRetry();  // the lockers are there at once: nothing to skip, and a second tap must open none
}

void Self::OnOpenFullRewards() {
  if (_window && !rewards.isEmpty()) ShowRewardList({});
}

void Self::OnShowLastWarning() {
  HideBombFrame();
  _lastWarning = ShowRewardList(_retryPrice);
  _lastWarning->onBuyRetry.Add(this, &Self::OnRetryClick);
}

Ref<ShellGameRewardListPresenter> Self::ShowRewardList(const std::optional<PriceContainer>& retryPrice) {
  std::vector<Reward> won;
  for (const auto& [kind, reward] : rewards.rewards()) won.push_back(reward);
  const auto list = NewPresenter<ShellGameRewardListPresenter>();
  list->onEndGame.Add(this, &Self::OnEndGameFromPopupClick);
  list->ShowRewardList(_window->rewardsSubDialogRoot, _window, std::move(won), state, retryPrice);
  return list;
}

// Who stops of his own accord leaves; after a bomb or a victory he is offered another game, or this one again
// if the server hasn't let him end it.
void Self::OnEndGameFromPopupClick() {
  if (!_window) return;
  if (state == ShellGameState::InProgress) {
    manager.FinishGame();
    return _window->Close();
  }
  ClearLoss();
  _window->SetInteractive(false);
  _window->ResetState();
  manager.FinishGame({this, [this] {
                        if (_window) ShowStartGame();
                      }});
}

void Self::HideBombFrame() {
  if (const auto frame = std::exchange(_bombWidget, nullptr)) frame->Hide();
}

void Self::ClearLoss() {
  _window->SetWarningFrameEnabled(false);
  HideBombFrame();
  preview.HideBomb();
}

// ---- the events

void Self::OnGameEvent(const ShellGameEventPtr& event, const std::vector<ShellGameEventPtr>&) {
  if (!_window) return;
  _events.push_back(event);
  ProcessEvents();
}

void Self::ProcessEvents() {
  while (_window && !_visual && !_events.empty()) {
    const ShellGameEventPtr event = std::move(_events.front());
    _events.pop_front();
    const auto visual = ShellVisualStateFactory::SpawnProcessor(event, *this);
    const bool isStaged = visual && Guarded("a turn of the locker game", [&] { visual->Process(); });
    if (!_window || !isStaged || visual->canceled()) continue;
    _visual = visual;
    _visual->onCancel.Add(this, &Self::OnVisualFinished);
  }
  if (_window) _window->SetInteractive(!_visual);
}

void Self::OnVisualFinished() {
  _visual.reset();
  ProcessEvents();
}

void Self::SkipVisuals() {
  if (const auto visual = _visual) visual->Cancel();
}

// ---- for the visual states

Ref<ShellGameRewardWidget> Self::GetRewardWidget() {
  return guiManager().LoadWidget<ShellGameRewardWidget>(_window->widgetsRoot, true, "ShellGameReward");
}

Ref<ShellBoxContentPreview> Self::GetPreviewWidget(bool isBomb) {
  Pool& pool = isBomb ? _bombPool : _rewardPool;
  if (pool.used == pool.widgets.size())
    pool.widgets.push_back(
        guiManager().LoadWidget<ShellBoxContentPreview>(_window->widgetsRoot, false, pool.name));
  const Ref<ShellBoxContentPreview> widget = pool.widgets[pool.used++];
  widget->object().SetActive(true);
  return widget;
}

void Self::HidePreviewWidgets() {
  for (Pool* pool : {&_rewardPool, &_bombPool})
    while (pool->used > 0) pool->widgets[--pool->used]->Hide();
}

void Self::ShowLoose(const std::optional<PriceContainer>& retryPrice) {
  _retryPrice = retryPrice;
  _bombWidget = guiManager().LoadWidget<ShellGameBombFrameWidget>(_window->arcadeScreen());
  _bombWidget->Show();
  _window->ShowLoose(retryPrice);
}

void Self::LetHimPickAfter(float seconds) {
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
