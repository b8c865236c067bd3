/*
 * Lists the current game's rewards over the game's window and passes on the player's answer. The
 * presenter loads the template for the game's state, sorts the rewards by weight and fills the
 * grid. The exit and retry buttons raise events of the window, which Answer hands to the
 * presenter's own events before it closes the window.
 */
#include "gui/shell/ShellGameRewardList.h"

#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/prices/BuyButton.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace shell_gui {

void ShellGameRewardListWindow::OnCreated() {
  if (_exitButton) _exitButton->AddClickListener(this, onExit);
  if (_continueButton) _continueButton->AddClickListener(this, &GUIDialog::Close);
  if (_saveRewardsButton)
    _saveRewardsButton->onBuy.Add(this, [this](const PriceContainer&) { onBuyRetry.Raise(); });
}

void ShellGameRewardListWindow::InitRetryPrice(const std::optional<PriceContainer>& price) {
  SetShown(_saveRewardsButton, price.has_value());
  if (price && _saveRewardsButton) _saveRewardsButton->SetPrice(price, BuyActionType::RetryShellGame);
  if (_titleText)
    _titleText->SetText(Localized(price ? "gui/window/shell_game_last_warning/title"
                                        : "gui/window/shell_game_reward_list/title"));
}

void ShellGameRewardListPresenter::ShowRewardList(const Ref<SceneObject>& root,
                                                  const Ref<GUIDialog>& rootWindow,
                                                  std::vector<Reward> rewards, ShellGameState gameState,
                                                  const std::optional<PriceContainer>& retryPrice) {
  const char* name = gameState == ShellGameState::Loose ? "ShellGameLooseWindow"
                     : gameState == ShellGameState::Win ? "ShellGameVictoryWindow"
                                                        : "ShellGameRewardListWindow";
  _window = guiManager().LoadSubDialog<ShellGameRewardListWindow>(root, rootWindow, name);
  LiveWith(_window);
  _window->onExit.Add(this, [this] { Answer(onEndGame); });
  _window->onBuyRetry.Add(this, [this] { Answer(onBuyRetry); });
  _window->InitRetryPrice(retryPrice);

  // Stable, so rewards of equal weight keep the order in which they came.
  std::ranges::stable_sort(rewards, {}, &ShellGameRewardListPresenter::GetSortWeight);
  _grid.Init(_window->carouselView,
             [isLost = retryPrice.has_value()](ShellGameRewardCarouselItem& cell, const Reward& reward) {
               cell.Init(reward, isLost);
               // A cell may be initialised again for another reward. Without this, a click would
               // open one tooltip for each time.
               cell.onClick.Clear();
               cell.onClick.Add(&cell, [](const Ref<SceneObject>& place, const Reward& clicked) {
                 TooltipLibrary::ShowRewardTooltip(place, clicked);
               });
             });
  _grid.Show(std::move(rewards));
  _window->Show();
}

// Raises first, because the listener acts on the game behind this window. It may close the game's
// window and this one with it, hence the check before Close.
void ShellGameRewardListPresenter::Answer(const Event<>& answer) {
  answer.Raise();
  if (isLoaded(_window)) _window->Close();
}

int32_t ShellGameRewardListPresenter::GetSortWeight(const Reward& reward) {
  switch (reward.type) {
    case RewardType::resource:
      return 0;
    case RewardType::champion_rank_exp:
      return 1;
    case RewardType::inv_misc:
      return 2;
    case RewardType::inv_item:
      // Higher rarity values come first: a value of 3 gives 10, and one of 5 gives 8. Values from
      // 0 to 10 stay between inv_misc and reagent.
      return 13 - int32_t(reward.rarity());
    case RewardType::reagent:
      return 20;
    default:
      return int32_t(reward.type) + 100;
  }
}

}  // namespace shell_gui
