#pragma once

#include <memory>

#include "core/commands/payloads/games/RunGamePayloads.h"
#include "engine/motion/Tween.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class ScrollView;
class Text;
}  // namespace engine
namespace gui {
class BuyButton;
}
namespace heroes {
class Hero;
}
namespace heroes_gui {
class CharacterPortrait;
}

namespace rungame_gui {

class RunGameOfflineRewardsListWidget;

// The base of the windows for the run game's rewards. The player gets them when the window opens, so
// listeners of `onClaim` only close the window.
class RunGameRewardsWindow : public GUIDialog {
 public:
  Event<> onClaim;

 protected:
  void OnCreated() override;

 private:
  AUTHORED(ButtonProxy, _claimButton);
};

// Shows the rewards that the team has gathered since the player last claimed rewards.
class RunGameOnlineRewardsWindow final : public RunGameRewardsWindow {
 public:
  UIMode uiMode() const override { return UIMode::Background; }
  void Init(const std::vector<Reward>& rewards);

 private:
  AUTHORED(RunGameOfflineRewardsListWidget, _rewardsList);
};

// A hero, and the experience that he got while the player was away.
class RunGameOfflineRewardsHeroWidget final : public UIElement {
 public:
  void Init(const heroes::Hero& hero, int32_t deltaExp);

 private:
  AUTHORED(heroes_gui::CharacterPortrait, _heroIcon);
  AUTHORED(Text, _heroLevelText);
  AUTHORED(Text, _experienceAmountText);
};

class RunGameOfflineRewardsHeroesWidget final : public UIElement {
 public:
  void Init(const std::vector<std::shared_ptr<heroes::Hero>>& heroes, int32_t deltaExp);

 private:
  AUTHORED(SceneObject, _heroesPanel);
  AUTHORED(RunGameOfflineRewardsHeroWidget, _heroWidget);
};

struct RunGameOfflineRewardsWindowArgs {
  int32_t segmentPassed = 0, encounterCompleted = 0;
  RKOfflineStats offlineStats;
  std::vector<std::shared_ptr<heroes::Hero>> rewardedHeroes;
  int32_t deltaExp = 0;
  std::vector<Reward> commonRewards, additionalRewards;
  bool isAdvAvailable = false;
};

// Shows how far the team got while the player was away, what it earned, and what he gets for watching an ad.
class RunGameOfflineRewardsWindow final : public RunGameRewardsWindow {
 public:
  Event<> onAds;

  UIMode uiMode() const override { return UIMode::Background | UIMode::CameraLock; }
  void InitOffline(const RunGameOfflineRewardsWindowArgs& args);
  void TransformRewards();  // call it when the player has watched the ad

 private:
  struct AnimationSettings {
    Ease ease = Ease::linear;
    float duration = 0.5f, delay = 0.5f;
    FIELDS(ease, duration, delay)
  };

  void OnCreated() override;
  void OnStarted() override;
  void PunchAdsButton();

  AUTHORED(Text, _encounterCompletedText);
  AUTHORED(Text, _battlesText);
  AUTHORED(Text, _offlineTimeText);
  AUTHORED(RunGameOfflineRewardsHeroesWidget, _heroes);
  AUTHORED(RunGameOfflineRewardsListWidget, _rewardsList);
  AUTHORED(ScrollView, _scrollRect);
  AUTHORED(BuyButton, _adsButton);
  SETTING(AnimationSettings, _animationSettings);
  Tween _punch;
};

}  // namespace rungame_gui
