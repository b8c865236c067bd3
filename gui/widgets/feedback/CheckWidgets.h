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

// Widgets that show the result of a check in a dungeon, over its place on the map. AnimationHelper creates
// them, and its caller must remove them. `watcher` may be none.
namespace gui {

class TweenAnimationWatcher;

// An icon that pops up, trembles and disappears.
class AnimatedCheckResultWidget final : public UIElement {
 public:
  // `spritePath` contains "{0}" for the name. `glowPoolName` may be empty. `onReady` is called when the icon
  // begins to disappear.
  void Init(float delay, std::string_view spritePath, std::string_view spriteName,
            const std::string& glowPoolName, const Ref<TweenAnimationWatcher>& watcher, Delegate<> onReady,
            Delegate<> onStart = {});
  // The glow effect; none once it was returned to its pool.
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
  // Adds a pause, and then the falling pieces, which turn grey. `delay` is how long the sequence first waits.
  void AppendFalling(Sequence& sequence, float delay);

  AUTHORED_LIST(Image, _icons, 2);
  AUTHORED(CanvasGroup, _parentCanvas);

 private:
  // Moves the halves apart: the right parts by `delta`, the left ones in the opposite direction. If `scale`
  // is null, their size doesn't change.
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

// Shows a hazard that breaks into pieces, and then a tick in its place.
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

// Shows a consumable that grows out of its picture on the map, and breaks later.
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
