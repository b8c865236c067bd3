#pragma once

#include <optional>

#include "game/data/PriceContainer.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"
#include "gui/shell/ShellGameRewardCarouselItem.h"
#include "gui/shell/ShellGameState.h"
#include "gui/widgets/lists/Carousel.h"

namespace gui {
class BuyButton;
}

namespace shell_gui {

// Lists what the player has won so far. Each ShellGameState has its own template, which has only
// the buttons for this state.
class ShellGameRewardListWindow final : public GUIDialog {
 public:
  Event<> onExit, onBuyRetry;
  AUTHORED(ScrollRectCarouselView, carouselView);

  void InitRetryPrice(const std::optional<PriceContainer>& price);

 private:
  void OnCreated() override;

  OPTIONAL(Text, _titleText);
  OPTIONAL(ButtonProxy, _exitButton);
  OPTIONAL(ButtonProxy, _continueButton);
  OPTIONAL(BuyButton, _saveRewardsButton);
};

class ShellGameRewardListPresenter final : public Presenter {
 public:
  Event<> onEndGame, onBuyRetry;

  // If `retryPrice` is set, the window is a last warning: all rewards are crossed out, and the player may pay
  // this price to keep them.
  void ShowRewardList(const Ref<SceneObject>& root, const Ref<GUIDialog>& rootWindow,
                      std::vector<Reward> rewards, ShellGameState gameState,
                      const std::optional<PriceContainer>& retryPrice);
  static int32_t GetSortWeight(const Reward& reward);  // the lowest comes first

 private:
  void Answer(const Event<>& answer);

  Ref<ShellGameRewardListWindow> _window;
  Carousel<Reward, ShellGameRewardCarouselItem> _grid;
};

}  // namespace shell_gui
