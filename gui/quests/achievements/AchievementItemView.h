#pragma once

#include "game/goals/achievements/IAchievementManager.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
class CustomProgressBar;
class Grayscaler;
class NotificationView;
}  // namespace gui

namespace quests_gui {

// Shows the reward of an achievement. A claimed reward is grey and has a tick.
class AchievementRewardWidget final : public UIElement {
 public:
  void Init(const Reward& reward, bool isClaimed);

 private:
  AUTHORED(Image, _icon);
  AUTHORED(Text, _count);
  AUTHORED(SceneObject, _check);
  AUTHORED(Grayscaler, _grayscaler);
  AUTHORED(SceneObject, _hardRewardEffect);
  SETTING(Color, _activeTextColor);
  SETTING(Color, _claimedTextColor);
};

// Shows one achievement as a row of a list.
class AchievementItemView final : public BaseScrollElement {
 public:
  static constexpr std::string_view StatsLocKey = "gui/window/achievements/has_players";
  struct AchievementBackgroundState {
    AchievementStatus Status = AchievementStatus::Active;
    Ref<Sprite> BackgroundSprite;
    FIELDS(Status, BackgroundSprite)
  };

  Event<> onClick;  // raised when the player claims the reward
  void SetModel(const AchievementPtr& wrapper);
  bool IsReadyToClaim() const {
    return _model->status == AchievementStatus::Ready && !_model->isBeingClaimed;
  }
  bool IsClaimed() const { return _model->status == AchievementStatus::Finished; }
  // Returns the value that replaces {0} in the achievement's description.
  static std::string GetDescriptionValue(const AchievementWrapper& wrapper);

 private:
  void OnCreated() override;
  void SetBackground();
  void SetDescription();
  void OnClaim();
  void ShowRewardTooltip();

  AUTHORED(Image, _background);
  AUTHORED(Text, _title);
  AUTHORED(Text, _description);
  AUTHORED(Text, _hasPlayersText);
  AUTHORED(AchievementRewardWidget, _rewardWidget);
  AUTHORED(CustomProgressBar, _customProgressBar);
  AUTHORED(SceneObject, _titleDone);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(ButtonProxy, _rewardTooltipButton);
  AUTHORED(NotificationView, _notification);
  SETTING(std::vector<AchievementBackgroundState>, _achievementBackgroundStates);
  AchievementPtr _model;
};

}  // namespace quests_gui
