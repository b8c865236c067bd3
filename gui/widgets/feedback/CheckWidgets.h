#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace core {
class PoolObject;
}
namespace engine {
class CanvasGroup;
class Graphic;
class Image;
}  // namespace engine

// Widgets over a dungeon's map: for the result of a check (a test of a hero's abilities), a destroyed hazard,
// and a consumable that breaks. AnimationHelper creates them. `watcher` may be null.
namespace gui {

class TweenAnimationWatcher;

// An icon that pops up, trembles and disappears.
class AnimatedCheckResultWidget final : public UIElement {
 public:
  // In `spritePath`, "{0}" stands for `spriteName`. Without `glowPoolName`, the icon has no glow. `onReady`
  // is called when the icon begins to disappear.
  void Init(float delay, std::string_view spritePath, std::string_view spriteName,
            const std::string& glowPoolName, const Ref<TweenAnimationWatcher>& watcher, Delegate<> onReady,
            Delegate<> onStart = {});
  // The glow behind the icon, or null. It ends when the icon begins to disappear.
  const Ref<PoolObject>& poolObject() const { return _poolObject; }
  void Clear();

 private:
  AUTHORED(Image, _image);
  AUTHORED(CanvasGroup, _root);
  SETTING(float, _withGlowHideDelay, 0.5f);
  SETTING(float, _withoutGlowHideDelay, 0.2f);
  SETTING(float, _glowShowTime, 1);
  Ref<PoolObject> _poolObject;
};

// A picture that cracks, turns grey and falls apart.
class ShatteringWidget : public UIElement {
 protected:
  void AppendAppearing(Sequence& sequence);
  void AppendCracking(Sequence& sequence);
  // Lets the pieces turn grey and fall apart. `delay` is the length of the pause at the start of `sequence`.
  void AppendFalling(Sequence& sequence, float delay);

  AUTHORED_LIST(Image, _icons, 2);
  AUTHORED(CanvasGroup, _parentCanvas);

 private:
  // Moves the pieces of the picture apart: `_rightParts` to the local position `delta`, and `_leftParts` to
  // `-delta`. If `scale` is null, the pieces keep their size.
  void AppendParting(Sequence& sequence, const Vector3& delta, float seconds, const Vector3* scale);

  AUTHORED_LIST(Transform, _rightParts, 1);
  AUTHORED_LIST(Transform, _leftParts, 1);
  AUTHORED(CanvasGroup, _partsCanvasGroup);
  SETTING(float, _parentFadeOutDuration, 0.2f);
  SETTING(float, _preSuccessDelay, 0.3f);
  SETTING(Vector3, _partMiddleMoveDelta, 8, -2, 0);
  SETTING(float, _partsMiddleMoveDuration, 0.1f);
  SETTING(float, _partsHalfBrokenPauseDuration, 0.3f);
  SETTING(Vector3, _partEndMoveDelta, 70, -16, 0);
  SETTING(Vector3, _partEndScale, 0.7f, 0.7f, 0.7f);
  SETTING(float, _partsEndMoveDuration, 0.5f);
  SETTING(float, _partsFadeDelay, 0.15f);
  SETTING(float, _partsFadeDuration, 0.35f);
  SETTING(Color, _partsGrayColor, 0.45f, 0.45f, 0.5f, 1);
  SETTING(float, _goDarkDelay, 0);
  SETTING(float, _goDarkDuration, 0.25f);
};

// Shows a hazard that breaks into pieces, and then a check mark in its place.
class AnimatedHazardDisableWidget final : public ShatteringWidget {
 public:
  void Init(float delay, std::string_view hazardIcon, const Ref<TweenAnimationWatcher>& watcher,
            Delegate<> onHazardDestroyed, Delegate<> onReady);

 private:
  Sequence SuccessSequence(Delegate<> onReady);

  AUTHORED(Graphic, _redGlow);
  AUTHORED(CanvasGroup, _successCanvas);
  AUTHORED(CanvasGroup, _glowCanvas);
  AUTHORED(Transform, _successIcon);
  SETTING(float, _redGlowFadeDuration, 0.3f);
  SETTING(float, _successIconPunchSize, 0.4f);
  SETTING(float, _successScaleOutDuration, 0.4f);
  SETTING(float, _successFadeOutDuration, 0.2f);
  SETTING(float, _successShowTime, 0.5f);
  SETTING(float, _successScaleInDuration, 0.25f);
  SETTING(float, _successFadeInDuration, 0.25f);
  SETTING(float, _successFadeInGlowDuration, 0.25f);
};

// Shows a consumable that grows out of `parentImage`. AnimateBreakConsumable then breaks it.
class AnimatedBreakConsumableWidget final : public ShatteringWidget {
 public:
  void Init(const Ref<Image>& parentImage, const Ref<TweenAnimationWatcher>& watcher, Delegate<> onScaleUp);
  void AnimateBreakConsumable(Delegate<> onBreak);

 private:
  SETTING(float, _fadeDuration, 0.05f);
  SETTING(float, _maxAnimScale, 1.5f);
  SETTING(float, _scaleDuration, 0.3f);
  SETTING(Ease, _scaleEase, Ease::outBack);
  SETTING(Vector2, _mainMoveOffset, 0, 40);
  SETTING(float, _anchorPosDuration, 0.3f);
};

}  // namespace gui
