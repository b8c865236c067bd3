#pragma once

#include "game/data/Reward.h"
#include "game/dungeons/team/RunForecast.h"
#include "gui/dungeons/DungeonForward.h"
namespace core {
class PoolObject;
}

namespace dungeons_gui {

// The amount of a reagent that a team will find, such as "7 to 12".
class DungeonReagentRewardWidget final : public UIElement {
 public:
  // If a buff changes the amount, or did so at the last call, the change of the maximum is animated.
  void Init(const std::string& reagent, int32_t min, int32_t max, BuffValueVisualState buffState,
            const Color& color);

 private:
  AUTHORED(Image, _reagentIcon);
  AUTHORED(SceneObject, _upArrow);
  AUTHORED(SceneObject, _downArrow);
  AUTHORED(Text, _count);
  AUTHORED(GUIAnimationSetter, _countAnimation);

  int32_t _prevMax = 0;
  BuffValueVisualState _prevBuffState = BuffValueVisualState::buffed;
};

// Shows one reward of a run, and warns the player if he can't store all of it.
class DungeonRewardItemWidget final : public UIElement {
 public:
  static constexpr const char* Particle = "UI_Large_Glow_booster";

  void Init(const Reward& reward);
  bool isLimited() const { return _limitedCount.has_value(); }

 private:
  void Created() override;
  void Destroyed() override { ReleaseParticle(); }

  void InitResource();
  void InitItem();
  void InitReagent();
  void InitMisc();
  void ReleaseParticle();
  void ShowTooltip();

  AUTHORED(Image, _icon);
  AUTHORED(Text, _countText);
  AUTHORED(Image, _background);
  SETTING(Ref<Sprite>, _invItemsBackground);
  SETTING(Ref<Sprite>, _reagentBackground);
  SETTING(Vector2, _invItemIconSize, 150, 150);
  SETTING(Vector3, _particleScale, 1, 1, 1);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(SceneObject, _limitGroup);
  AUTHORED(SceneObject, _talentCoinsEnough);

  Reward _reward;
  std::optional<int64_t> _limitedCount;  // how much the player can store; empty if he can store all
  bool _canLevelUpTalentsInfo = false;
  Ref<PoolObject> _particle;
};

// The duration of a run, and an icon for each member that its team can have.
class DungeonRoomCustomInfoWidget final : public UIElement {
 public:
  static constexpr std::string_view PersonSprite = "Appearance";
  static constexpr float VacantAlpha = 0.3f;

  void SetDuration(double duration);
  void SetDuration(double duration, const Color& color, bool buffed);
  void ShowDuration(bool isShown);
  void SetPersonsCount(int32_t maxCount, int32_t currentCount);
  void ShowFullAnimations();

 private:
  void Created() override { ShowDuration(_currentCount > 0); }
  void ShowPersons();

  SETTING(Color, _defaultColor);
  AUTHORED(Text, _dungeonTime);
  AUTHORED(Image, _buffedTimeIcon);
  AUTHORED(GUIAnimationSetter, _timeAnimation);
  AUTHORED(Image, _person);  // the icons in `_persons` are copies of this one
  AUTHORED(SceneObject, _personRect);

  std::vector<Ref<Image>> _persons;
  int32_t _maxCount = 0, _currentCount = 0;
  double _prevDuration = 0;
  bool _isLoading = false, _prevBuffed = false;
};

// Counts the label of `setter` from one duration to another, in seconds.
void ScrollDuration(GUIAnimationSetter& setter, double from, double to);

}  // namespace dungeons_gui
