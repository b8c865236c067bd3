#pragma once

#include "gui/controls/GUISettings.h"
#include "gui/rewards/pass/BattlePassRewardWidgets.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace gui {
class CustomProgressBar;
}

namespace rewards_gui {

// Shows the number of a day, the day's progress, and a badge for its state.
class BattlePassDayStatusWidget final : public UIElement {
 public:
  static constexpr std::string_view DayNumber = "gui/window/battle_pass/day";
  MEMBER_ENUM(State, int32_t, Completed = 0, Current, CurrentCompleted, Future, Passed)
  struct Badge {
    Color backColor;
    int32_t textSize = 32;
    Ref<Sprite> badgeIcon;
    std::string badgeIconRef;  // the icon's asset address, used if `badgeIcon` is none
    float badgeAlpha = 1, progressAlpha = 1, textAlpha = 1;
    FIELDS(backColor, textSize, badgeIcon, badgeIconRef, badgeAlpha, progressAlpha, textAlpha)
  };
  struct Settings {
    State state = State::Completed;
    Badge badge;
    FIELDS(state, badge)
  };

  static State DetermineState(const BattleBassDayViewModel& day);
  void RefreshState(const BattleBassDayViewModel& day);
  void SetSelected(bool isSelected) { _selector->SetActive(isSelected); }
  void ShakeAnimation();

 private:
  void SetBadge(const Badge& badge);

  AUTHORED(CustomProgressBar, _customProgress);
  AUTHORED(Text, _dayText);
  AUTHORED(SceneObject, _lastDayText);
  AUTHORED(SceneObject, _selector);
  AUTHORED(Image, _back);
  AUTHORED(Image, _badgeIcon);
  AUTHORED(Image, _badgeBack);
  SETTING(std::vector<Settings>, _settings);
};

// The base of the rows in the battle pass's list of days.
class BattlePassDayItemBase : public BaseScrollElement {
 public:
  using Slots = std::vector<Ref<BattlePassDayRewardWidget>>;

  void SetContentButtonInteractive(bool isInteractive);
  virtual void SetSelected(bool isSelected) { _dayStatusWidget->SetSelected(isSelected); }
  void DayLockedShakeAnimation() { _dayStatusWidget->ShakeAnimation(); }

 protected:
  void Init(const BattleBassDayViewModel& day);
  // Shows one of the `slots` for each reward, and hides the others. Returns the visible ones.
  static Slots CreateRewardsSlots(const std::vector<Reward>& rewards, Slots& slots);
  // Shows the day's rewards of one track, and returns what a tap on them does.
  RewardClickStrategy ShowTrack(const BattleBassDayViewModel& day, RewardTrack track,
                                const RewardSlotState& state, Slots& slots);

  AUTHORED(ButtonProxy, _contentButton);

 private:
  AUTHORED(BattlePassDayStatusWidget, _dayStatusWidget);
};

// A day with its free and its premium rewards.
class BattlePassDayItem final : public BattlePassDayItemBase {
 public:
  Event<> onClaimRewardClicked, onClaimPremRewardClicked;
  void Init(const BattleBassDayViewModel& day, const RewardSlotState& normal, const RewardSlotState& prem);
  void OnDispose() override;

 private:
  void OnCreated() override;

  AUTHORED(ButtonProxy, _normalReward);
  AUTHORED(ButtonProxy, _premReward);
  AUTHORED_LIST(BattlePassDayRewardWidget, _normalRewardsSlots, 2);
  AUTHORED_LIST(BattlePassDayRewardWidget, _premRewardsSlots, 3);
  RewardClickStrategy _normalRewardsClickStrategy{}, _premRewardsClickStrategy{};
};

// The row with the final rewards of one track, free or premium.
class BattlePassDayItemFinal final : public BattlePassDayItemBase {
 public:
  Event<RewardClickStrategy> onClaimFinalRewardClicked;
  void Init(const BattleBassDayViewModel& day, RewardTrack track, const RewardSlotState& state);
  void SetSelected(bool isSelected) override;
  void OnDispose() override;

 private:
  void OnCreated() override;

  AUTHORED_LIST(BattlePassDayRewardWidget, _finalRewardsSlots, 3);
  AUTHORED(ButtonProxy, _finalReward);
  AUTHORED(Image, _rewardRootBack);
  SETTING(Color, _selectedColor, Rgb(0x484A4C));
  SETTING(Color, _normalColor, Rgb(0x504644));
  RewardClickStrategy _clickStrategy{};
};

}  // namespace rewards_gui
