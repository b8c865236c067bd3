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

// One visit to the arcade. It passes the player's choices to the game, and shows that game's events strictly
// one after the other, each by a ShellVisualState.
class ShellGamePresenter final : public Presenter {
 public:
  ShellGamePresenter(IShellGameManager& shellGameManager, IShellGameLibrary& library);

  Event<> onExit;
  void ShowStartGame();
  void Show();  // opens the game's own window, unless it is open
  void CloseAndClear();

  // ---- for the visual states, which end before the window does
  IShellGameManager& manager;
  ShellGamePreviewPresenter preview;
  economy::StackableRewardCollection rewards;  // what the player was shown so far
  ShellGameState state = ShellGameState::InProgress;
  ShellGameWindow& window() const { return *_window; }

  Ref<ShellGameRewardWidget> GetRewardWidget();
  // Makes the widget that lies over a box: a bomb, or a ShellGameRewardPreview.
  Ref<ShellBoxContentPreview> GetPreviewWidget(bool isBomb);
  void HidePreviewWidgets();
  void ShowLoose(const std::optional<PriceContainer>& retryPrice);
  void OnOpenFullRewards();
  void LetHimPickAfter(float seconds);

 private:
  // The widgets made from one template. The first few are in use.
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
  Ref<ShellGameWindow> _window;  // none from when it begins to close
  std::deque<ShellGameEventPtr> _events;
  std::shared_ptr<ShellVisualState> _visual;  // the state that the other events wait for
  Pool _rewardPool{"ShellGameRewardPreview"}, _bombPool{"ShellGameBombPreview"};
  Ref<ShellGameBombFrameWidget> _bombWidget;
  std::optional<PriceContainer> _retryPrice;
  Ref<ShellGameRewardListPresenter> _lastWarning;
  Tween _shuffle;
};

}  // namespace shell_gui
