#pragma once

#include "game/rewards/IDailyBonusManager.h"
#include "gui/common/rewards/RewardHaloHelper.h"
#include "gui/rewards/pass/BattlePassRewardWidgets.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace core {
class PoolObject;
}

namespace rewards_gui {

// A page of the calendar of daily bonuses. `dailyBonusInfo` is its last day, with a special reward.
struct EliteDailyRewardModel {
  int32_t page = 0;
  DailyBonusPtr dailyBonusInfo;
  bool selected = false;
  int32_t daysInPeriod = 0, daysPassed = 0;
};

// The reward on a card. The reward glows until it is claimed.
class DailyRewardItem final : public RewardTile {
 public:
  // Shows the first reward of the day, or nothing if the day has no rewards.
  void Init(const DailyBonusInfo& info);
  void Init(const Reward& reward, bool claimed);
  void SetEmpty(bool empty) { _content->SetActive(!empty); }

 private:
  void Destroyed() override { ReleaseGlow(); }
  void ShowGlow(const Reward& reward);
  void ReleaseGlow();

  AUTHORED(SceneObject, _content);
  SETTING(Vector3, _particleScale, 1, 1, 1);
  AUTHORED(SceneObject, _particleRoot);
  Ref<PoolObject> _poolParticleGO;
  HaloType _haloColor = HaloType::Common;
};

// Shows for how many days of a calendar page the player has claimed the daily bonus.
class DailyBonusProgressBar final : public UIElement {
 public:
  void Init(int32_t value, int32_t maxValue);

 private:
  AUTHORED(Image, _backgroundImage);
  AUTHORED(Image, _valueImage);
  AUTHORED(Image, _strikethroughImageLight);
  AUTHORED(Image, _strikethroughImageDark);
  AUTHORED(RectTransform, _root);
  SETTING(int32_t, _squeezedWidth, 200);
  SETTING(int32_t, _normalWidth, 280);
};

// The base of the cards for days and pages in the calendar of daily bonuses. Today's card and the selected
// page's stand a little higher.
class DailyRewardCarouselItem : public BaseScrollElement {
 public:
  Event<> onClick;
  const Ref<DailyRewardItem>& reward() const { return _reward; }

 protected:
  void SetState(bool isCurrent, bool isClaimed);
  AUTHORED(DailyRewardItem, _reward);

 private:
  void OnCreated() override;

  AUTHORED(ButtonProxy, _button);
  AUTHORED(RectTransform, _root);
  AUTHORED(SceneObject, _check);
  AUTHORED(SceneObject, _shadow);
  AUTHORED(Image, _shadowCurrent);
  SETTING(float, _currentDayShift, 18);
  SETTING(Color, _shadowColorNormal);
  SETTING(Color, _shadowColorLocked);
  std::optional<Vector2> _defaultRootPos;
};

// The card of one day in the calendar of daily bonuses.
class NormalDailyRewardCarouselItem final : public DailyRewardCarouselItem {
 public:
  static constexpr std::string_view NormalDayKey = "gui/window/daily_bonus/normal_card_day_label";
  void Init(const DailyBonusInfo& info, int32_t currentDay, bool currentDayNotClaimed);

 private:
  AUTHORED(Text, _dayLabel);
  AUTHORED(Image, _normalLocked);
  AUTHORED(Image, _eliteLocked);
  AUTHORED(SceneObject, _normalBg);
  AUTHORED(SceneObject, _eliteBg);
  AUTHORED(SceneObject, _isCurrentMark);
  SETTING(Color, _lockedClaimed);
  SETTING(Color, _lockedFuture);
};

// The card of a page in the calendar of daily bonuses. A tap shows the page's days.
class EliteDailyRewardCarouselItem final : public DailyRewardCarouselItem {
 public:
  void SetModel(const EliteDailyRewardModel& model);

 private:
  AUTHORED(DailyBonusProgressBar, _dailyProgress);
};

}  // namespace rewards_gui
