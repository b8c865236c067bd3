/*
 * Displays a new level with its rewards and turns a tap on the video button into onAds. Init sets
 * the content, and the button and the gem amount can be changed separately afterwards. The
 * animations start when the window is shown, not when it is created.
 */
#include "gui/rewards/windows/PlayerLevelupRewardWindow.h"

#include "engine/input/InputModule.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/economy/prices/PriceFactories.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/widgets/prices/BuyButton.h"

namespace rewards_gui {

void PlayerLevelupRewardWindow::OnCreated() {
  CommitBy(_commitButton);
  // The price is dropped, as listeners of onAds need only the tap.
  _adsButton->onBuy.Add(this, [this](const PriceContainer&) { onAds.Raise(); });
  onShow.Add(this, [this] {
    // Ignores a quick next tap: a player who is tapping on customers might start the video by mistake.
    InputModule::AskTapped();
    PlayInTurn({_animationBlock, _animationWidget, _animationButton});
  });
}

void PlayerLevelupRewardWindow::Init(const PlayerRewardViewModel& model) {
  _hardContainer->SetActive(model.hard > 0);
  if (model.hard > 0) GUIConstants::LoadRewardSprite(_hardImage, RewardType::resource, "hard");
  UpdateHardReward(model.hard);
  _furnitureContiner->SetActive(!model.furniture.empty());
  _surfaceContiner->SetActive(!model.kits.empty());
  // For level 7 this shows 6 and 7.
  _fromLevel->SetText(std::to_string(model.level - 1));
  _toLevel->SetText(std::to_string(model.level));
}

void PlayerLevelupRewardWindow::SetAdsButtonVisible(bool visible) {
  SetShown(_adsButton, visible);
  if (visible)
    _adsButton->SetPrice(economy::AdsPriceContainer::FromPlayerLevelUpRewardByAds(),
                         BuyActionType::RewardByAds);
}

// Replaces the shown number, so callers pass the total and not the increase.
void PlayerLevelupRewardWindow::UpdateHardReward(int32_t hard) { _hardText->SetText(std::to_string(hard)); }

}  // namespace rewards_gui
