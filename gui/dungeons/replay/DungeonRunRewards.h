#pragma once

#include "engine/motion/Tween.h"
#include "game/data/Reward.h"
#include "gui/dungeons/DungeonForward.h"
namespace core {
class PoolObject;
}

// The rewards in a replay: they drop onto the map, and then fly to a row that collects them.
namespace dungeons_gui {

// The icon of a single reward, which appears over a skill check, for example, and jumps to the side.
class DungeonRunCheckRewardAnimation final : public UIElement {
 public:
  MEMBER_ENUM(Direction, int32_t, All = 0, Left)

  // `generation` is the index of the log's record that drops the reward.
  void Show(const Reward& reward, int32_t generation);
  // Each reward lands at another point. `readyCallback` is called `hideDelay` seconds after the landing.
  Sequence Animate(Delegate<> readyCallback, float hideDelay, Direction direction);

  const Reward& reward() const { return _reward; }
  Rarity rarity() const { return _reward.itemRarity().value_or(Rarity::common); }
  int32_t generation() const { return _generation; }

 private:
  AUTHORED(Image, _image);
  SETTING(Easing, _fallCurve, Ease::linear);
  SETTING(float, _fallTime, 0.5f);
  SETTING(float, _fallDistance, 150);
  SETTING(Easing, _showAlphaCurve, Ease::outQuad);
  SETTING(float, _showAlphaTime, 0.15f);

  Reward _reward;
  int32_t _generation = 0;
};

// A slot in the row of collected rewards. It counts equal rewards from the same record of the log.
class DungeonRunDroppedRewardSlot final : public UIElement {
 public:
  static constexpr const char* FixEffect = "UI_Booster_Reward_Fixed";

  void Init(const Reward& reward, int32_t generation);
  bool CanStackReward(const std::string& itemHash, int32_t generation) const {
    return itemHash == _rewardItemHash && generation == _generation;
  }
  void TakeRewardFromWidget(DungeonRunCheckRewardAnimation& rewardWidget);
  void SetNewPosition(Vector2 anchorPos) { rectTransform().SetAnchoredPosition(anchorPos); }
  void SetHideScale() { transform().SetLocalScale({}); }
  // Ends the slot's effects.
  void Clear();

 private:
  void OnRewardFixed(DungeonRunCheckRewardAnimation& piece);
  void CalmCounter();

  AUTHORED(Text, _rewardCount);
  AUTHORED(SceneObject, _flyTarget);
  SETTING(float, _flyTime, 0.5f);
  SETTING(Color, _addColor);
  SETTING(Vector3, _fixEffectScale, 1, 1, 1);
  SETTING(float, _startCountScale, 1.25f);
  SETTING(float, _punchCountScale, 0.25f);

  std::string _rewardItemHash;
  int32_t _generation = 0, _count = 0;
  Color _normalColor;
  Ref<PoolObject> _fixEffect;
  Tween _countPunchScaleTween, _colorTween;
};

// A centred row with the slots of all collected rewards. When the row is full, a counter replaces the oldest
// slots.
class DynamicHorizontalRewardLine final : public UIElement {
 public:
  const Ref<SceneObject>& rewardRoot() const { return _rewardRoot; }
  void TakeRewardFromWidget(DungeonRunCheckRewardAnimation& widget);
  // Ends the effects of all slots.
  void Clear();

 private:
  void PlaceSlots();

  AUTHORED(SceneObject, _rewardRoot);
  AUTHORED(CanvasGroup, _storageGroup);
  AUTHORED(Transform, _storagePunchRoot);
  AUTHORED(Text, _storageTextCount);
  SETTING(float, _rewardOffset, 120);
  SETTING(float, _punchDuration, 0.25f);
  SETTING(int32_t, _maxVisibleRewards, 6);

  std::vector<Ref<DungeonRunDroppedRewardSlot>> _rewardSlot;  // the oldest first
  Tween _storagePunchTween;
};

// A reward's icon, which plays the animation of its template.
class DungeonInspectRewardWidget final : public UIElement {
 public:
  void Init(const Reward& reward);

 private:
  AUTHORED(Image, _icon);
  AUTHORED(GUIAnimationSetter, _animation);
};

}  // namespace dungeons_gui
