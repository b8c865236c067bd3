/*
 * Connects the level-up window with the avatar's stage, the video and the services behind them.
 * EnqueueToShow is the entry point; the private methods are its steps or handlers for later
 * events, and they share the model, the action and the window through the fields.
 */
#pragma once

#include "gui/controls/previews/PreviewCharacterPresenter.h"
#include "gui/core/Presenter.h"
#include "gui/rewards/windows/PlayerLevelupRewardWindow.h"

namespace ads {
class AdAction;
class IAdManager;
}  // namespace ads
namespace customisation {
class ICustomisationManager;
}
namespace data {
class IMapItemLibrary;
class IPlayerLevelsDict;
class ISurfaceKitsLibrary;
}  // namespace data
namespace economy {
class IRewardService;
}

namespace rewards_gui {

// Announces the player's new level and its rewards, which other code gives him. A video may double the gems.
class PlayerLevelUpPresenter final : public Presenter {
 public:
  // The services are kept as references, so they must outlive this presenter, including the time
  // that a running video keeps it alive.
  PlayerLevelUpPresenter(IPlayerLevelsDict& playerLevels, IMapItemLibrary& mapItems,
                         ISurfaceKitsLibrary& surfaceKits,
                         customisation::ICustomisationManager& customisation, ads::IAdManager& adManager,
                         economy::IRewardService& rewardService)
      : _playerLevels(playerLevels),
        _mapItems(mapItems),
        _surfaceKits(surfaceKits),
        _customisation(customisation),
        _adManager(adManager),
        _rewardService(rewardService) {}

  void EnqueueToShow(int32_t level, MessagePriority priority);

 private:
  void CollectRewards(int32_t level);
  void OfferVideo();
  void OnShow();
  void HideAvatar() { _stage.Hide(); }
  void OnTryShowAds();
  void OnAdsComplete(bool success);

  IPlayerLevelsDict& _playerLevels;
  IMapItemLibrary& _mapItems;
  ISurfaceKitsLibrary& _surfaceKits;
  customisation::ICustomisationManager& _customisation;
  ads::IAdManager& _adManager;
  economy::IRewardService& _rewardService;
  // Still read when the video ends, so hard must stay the single amount and not the doubled one.
  PlayerRewardViewModel _model;
  CharacterStage _stage;
  std::shared_ptr<ads::AdAction> _adAction;  // the offered video; null once it was tapped
  // Set before OfferVideo uses it, and checked for null after a video.
  Ref<PlayerLevelupRewardWindow> _window;
};

}  // namespace rewards_gui
