#pragma once

#include "gui/dungeons/DungeonForward.h"
namespace gui {
class SimpleProgressBarWithText;
}

namespace dungeons_gui {

// The label on a place's card: what is found there, or what the player needs to enter.
class DungeonRewardWidget final : public UIElement {
 public:
  static constexpr float RewardTextMaxWidth = 240;

  void InitAsRequirement(std::string localizedReq);
  void InitAsReagentReward(const std::string& reagentIdent, bool useSmallIcons);
  void Hide() { Init(false, false); }

 private:
  void Init(bool isReward, bool isRequirement);

  AUTHORED(Image, _icon);
  AUTHORED(Text, _rewardText);
  AUTHORED(Text, _reqText);
  OPTIONAL(Image, _back);
  OPTIONAL(SceneObject, _rewardState);
  OPTIONAL(SceneObject, _requirementState);
  SETTING(Color, _rewardBackColor);
  SETTING(Color, _requirementBackColor);
};

// How much of a place's reagent the player has, and how much he can store.
class DungeonBottomLineWidget final : public UIElement {
 public:
  void InitAsStockProgress(int32_t currentValue, int32_t maxValue);
  void InitAsReqProgress();  // hides the bar, because the place is locked

 private:
  AUTHORED(SimpleProgressBarWithText, _stockProgress);
};

}  // namespace dungeons_gui
