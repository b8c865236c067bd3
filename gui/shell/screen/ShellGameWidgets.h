#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "game/data/Reward.h"
#include "libs/base/Namespaces.h"

namespace core {
class PoolObject;
}
namespace engine {
class CanvasGroup;
class Image;
class Text;
}  // namespace engine

namespace shell_gui {

// A reward that comes out of its box, grows to fill the screen, and flies to the panel that counts it.
class ShellGameRewardWidget final : public UIElement {
 public:
  Sequence Show(const Reward& reward, const Vector3& fromPosition);
  // Lets the reward fly to this position. Then destroys the widget and calls `onHidden`.
  void Hide(const Vector3& toPosition, Delegate<> onHidden);
  void SkipCurrent() { _currentTween.Kill(); }

 private:
  void Init(const Reward& reward);
  void Destroyed() override;

  AUTHORED(Transform, _animatedContainer);
  AUTHORED(Transform, _scaleRoot);
  AUTHORED(CanvasGroup, _fadeRoot);
  AUTHORED(CanvasGroup, _darkenBack);
  AUTHORED(Transform, _raryBack);
  AUTHORED(SceneObject, _background);  // the parent of the halo
  AUTHORED(Image, _icon);
  AUTHORED(Text, _title);
  AUTHORED(Text, _subtitle);
  SETTING(float, _startScale, 0.4f);
  Ref<PoolObject> _halo;
  Tween _currentTween;
};

// A frame around the arcade's screen, which warns the player after he has found a bomb.
class ShellGameBombFrameWidget final : public UIElement {
 public:
  void Show();
  void Hide();  // also destroys this widget

 private:
  AUTHORED(CanvasGroup, _fadeRoot);
  SETTING(float, _animationTime, 0.5f);
  Tween _currentTween;
};

// Moves a line down the arcade's screen in `_lineTime` seconds, and hides it `_skipInterval` times as long.
class ArcadeDisplayAnimation final : public Component {
 private:
  void Frame() override;

  AUTHORED(RectTransform, _line);
  SETTING(int32_t, _skipInterval, 3);
  SETTING(float, _lineTime, 1);
  float _timer = 0;
  int32_t _periods = 0;
};

// Moves the lower edge of `_target`, which must be anchored to that of `_to`, to the upper edge of `_from`.
// The pivots of `_from` and `_to` must be at the same point.
class StretchInGapBetweenRects final : public Component {
 public:
  void Resize();

 private:
  void Started() override { Resize(); }

  OPTIONAL(RectTransform, _target);
  AUTHORED(RectTransform, _from);
  AUTHORED(RectTransform, _to);
};

}  // namespace shell_gui
