#pragma once

#include "game/scene/preview/CameraPositions.h"
#include "gui/rewards/windows/RewardWindow.h"

namespace gui {
class BuyButton;
}

namespace rewards_gui {

// What the player gets for a new level.
struct PlayerRewardViewModel {
  std::vector<std::string> furniture, kits;
  int32_t hard = 0, level = 0;
};

// Announces the player's new level, and shows what he gets for it.
class PlayerLevelupRewardWindow final : public RewardWindow {
 public:
  Event<> onAds;

  void Init(const PlayerRewardViewModel& model);
  void SetAdsButtonVisible(bool visible);
  void UpdateHardReward(int32_t hard);

  SETTING(scene::CameraPositions, cameraPosition, scene::CameraPositions::Close);

 private:
  void OnCreated() override;

  AUTHORED(ButtonProxy, _commitButton);
  AUTHORED(BuyButton, _adsButton);
  AUTHORED(Image, _hardImage);
  AUTHORED(Text, _fromLevel);
  AUTHORED(Text, _toLevel);
  AUTHORED(Text, _hardText);
  AUTHORED(SceneObject, _hardContainer);
  AUTHORED(SceneObject, _furnitureContiner);
  AUTHORED(SceneObject, _surfaceContiner);
  AUTHORED(GUIAnimationSetter, _animationBlock);
  AUTHORED(GUIAnimationSetter, _animationWidget);
  AUTHORED(GUIAnimationSetter, _animationButton);
};

}  // namespace rewards_gui
