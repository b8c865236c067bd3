#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace data {
struct Reward;
}
namespace engine {
class CanvasGroup;
class Image;
class Text;
}  // namespace engine

// Widgets that appear at a place on the screen, move, and then destroy themselves. AnimationHelper creates
// them.
namespace gui {

class CustomProgressBar;
class GUIAnimationSetter;
class TweenAnimationWatcher;

// The base of all widgets in this file: how they appear, move and disappear.
class RisingWidget : public UIElement {
 protected:
  SETTING(Vector3, _dropOffset);
  SETTING(float, _moveDuration, 0.6f);
  SETTING(float, _showDuration, 0.2f);
  SETTING(float, _hideDuration, 0.25f);
  SETTING(Ease, _moveEase, Ease::outCubic);
  SETTING(Ease, _showEase, Ease::outQuad);
  SETTING(Ease, _hideEase, Ease::inQuad);
};

// A line of text that rises.
class AnimatedHoverTextWidget final : public RisingWidget {
 public:
  // `onAnimationReady` is called when the text begins to fade.
  void Setup(const Vector3& position, std::string text, float textSize, Delegate<> onAnimationReady);

 private:
  AUTHORED(Text, _text);
  AUTHORED(CanvasGroup, _canvasGroup);
  SETTING(float, _showDelay, 0.5f);
};

// A hero's stamina bar, which shows how much was spent.
class AnimatedStaminaSpendWidget final : public RisingWidget {
 public:
  void Init(int32_t current, int32_t maxValue, int32_t toValue, const Vector3& position,
            const Ref<TweenAnimationWatcher>& watcher, Delegate<> onAnimationReady,
            Delegate<> onSpendTextShown);

 private:
  AUTHORED(CustomProgressBar, _progressBar);
  AUTHORED(CanvasGroup, _canvasGroup);
  AUTHORED(CanvasGroup, _spendTextGroup);
  AUTHORED(Text, _spendCount);
  SETTING(float, _prepareShowDelay, 0.1f);
  // Really the time in which a full bar becomes empty, in seconds.
  SETTING(float, _fillAnimationDelay, 1);
  SETTING(float, _textPunchDuration, 0.3f);
  SETTING(float, _postShowDelay, 0.5f);
};

// The icon of a reward, and the amount if it is more than 1.
class BaseDropAnimatedRewardWidget : public RisingWidget {
 protected:
  void Show(const Reward& reward, const Vector3& pos, int32_t count);

  AUTHORED(Image, _icon);

 private:
  AUTHORED(Text, _count);
  OPTIONAL(Image, _halo);
};

// Shows a reward that pops up beside its final position, and then falls there.
class DroppedItemAnimatedRewardWidget final : public BaseDropAnimatedRewardWidget {
 public:
  void Setup(const Reward& reward, const Vector3& pos, int32_t count, Delegate<> onCompleteCallback);

 private:
  SETTING(Vector3, _showPunch, 0.3f, 0.3f, 0.3f);
  SETTING(float, _showDelay, 0.5f);
};

// Shows a reward that flies out of the slot where it was claimed.
class QuestItemAnimatedRewardWidget final : public BaseDropAnimatedRewardWidget {
 public:
  void Setup(const Reward& reward, const Vector3& pos, float delay, int32_t count);

 private:
  AUTHORED(GUIAnimationSetter, _animation);
};

}  // namespace gui
