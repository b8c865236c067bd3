#pragma once

#include <deque>
#include <optional>

#include "game/data/PriceContainer.h"
#include "game/economy/rewards/StackableRewardCollection.h"
#include "game/shell/IShellGameManager.h"
#include "gui/core/Presenter.h"
#include "gui/shell/ShellGameState.h"
#include "gui/shell/stage/ShellGamePreviewPresenter.h"

namespace data {
class IShellGameLibrary;
}

namespace shell_gui {

class ShellBoxContentPreview;
class ShellGameBombFrameWidget;
class ShellGameRewardListPresenter;
class ShellGameRewardWidget;
class ShellGameWindow;
class ShellVisualState;

// Controls the shell game's windows until the player leaves the arcade. Shows IShellGameManager's events one
// after the other, each with a ShellVisualState.
class ShellGamePresenter final : public Presenter {
 public:
  ShellGamePresenter(IShellGameManager& shellGameManager, IShellGameLibrary& library);

  Event<> onExit;
  void ShowStartGame();
  void Show();  // opens the game's window if it isn't open yet
  void CloseAndClear();

  // ---- used by the subclasses of ShellVisualState
  IShellGameManager& manager;
  ShellGamePreviewPresenter preview;
  economy::StackableRewardCollection rewards;  // this game's rewards that were shown so far
  ShellGameState state = ShellGameState::InProgress;
  ShellGameWindow& window() const { return *_window; }

  Ref<ShellGameRewardWidget> GetRewardWidget();
  // Returns a widget to show over a box: a bomb if `isBomb` is true, otherwise a ShellGameRewardPreview.
  Ref<ShellBoxContentPreview> GetPreviewWidget(bool isBomb);
  void HidePreviewWidgets();
  void ShowLoose(const std::optional<PriceContainer>& retryPrice);
  void OnOpenFullRewards();
  void LetHimPickAfter(float seconds);

 private:
  // Widgets that were made from the same template. The first `used` of them are in use.
  struct Pool {
    const char* name;
    std::vector<Ref<ShellBoxContentPreview>> widgets;
    size_t used = 0;
  };

  void OnWindowClosing();

  // ---- the player's choices
  void OnStartGameClick(DealType dealType);
  void OnRollClick(int32_t boxPosition);
  void OnRollFailed();
  void OnRetryClick();
  void OnShowLastWarning();
  void OnEndGameFromPopupClick();
  Ref<ShellGameRewardListPresenter> ShowRewardList(const std::optional<PriceContainer>& retryPrice);
  void HideBombFrame();
  void HideLossEffects();

  // ---- the events
  void OnGameEvent(const ShellGameEventPtr& event, const std::vector<ShellGameEventPtr>& history);
  void ProcessEvents();
  void OnVisualFinished();
  void SkipVisuals();

  IShellGameLibrary& _library;
  Ref<ShellGameWindow> _window;  // none as soon as the window begins to close
  std::deque<ShellGameEventPtr> _events;
  std::shared_ptr<ShellVisualState> _visual;  // shows the current event; the next ones wait in `_events`
  Pool _rewardPool{"ShellGameRewardPreview"}, _bombPool{"ShellGameBombPreview"};
  Ref<ShellGameBombFrameWidget> _bombWidget;
  std::optional<PriceContainer> _retryPrice;
  Ref<ShellGameRewardListPresenter> _lastWarning;
  Tween _shuffle;
};

}  // namespace shell_gui
