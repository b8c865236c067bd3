/*
 * Builds a tween from the component's settings when tween() is first called, and hands out the
 * same one while it stays active. Started() plays it if _autoPlay is set.
 */
#include "engine/motion/TweenAnimation.h"

#include "engine/motion/Fading.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"

namespace engine {
namespace {

template <class T>
Tween WithStart(ValueTween<T> tween, const std::optional<Vector3>& from) {
  if constexpr (std::is_same_v<T, float>) {
    if (from) tween.From(from->x);
  } else {
    if (from) tween.From(*from);
  }
  return tween;
}

}  // namespace

Tween& TweenAnimation::tween() {
  // Also true after the tween was killed, so the next call builds a new one without the earlier
  // callbacks. SetKept keeps a finished tween active for reuse.
  if (!_tween) {
    _tween = Build();
    _tween.SetKept().SetDelay(_delay).SetEase(_ease).SetLoops(_loops, _loopType).EndWith(this);
    if (_unscaled) _tween.SetUnscaled();
    // A new tween starts by itself in the next tweens phase, so it is paused right here.
    _tween.Pause();
  }
  return _tween;
}

void TweenAnimation::Started() {
  if (_autoPlay) tween().Play();
}

Tween TweenAnimation::Build() {
  Ref<Fading> fading;
  switch (_property) {
    case TweenedProperty::localMove:
      return WithStart(TweenLocalMove(this, _to, _duration), _from);
    case TweenedProperty::localRotate:
      return WithStart(TweenLocalRotate(this, _to, _duration), _from);
    case TweenedProperty::scale:
      return WithStart(TweenScale(this, _to, _duration), _from);
    case TweenedProperty::punchScale:
      return TweenPunchScale(this, _to, _duration);
    case TweenedProperty::alpha:
      fading = object().Get<Fading>();
      break;
    case TweenedProperty::none:
      break;
  }
  // Without a Fading, as for `none`, the tween changes nothing but still runs for its duration.
  auto alpha = [fading] { return fading ? fading->alpha() : 0; };
  auto setAlpha = [fading](float alpha) {
    if (fading) fading->SetAlpha(alpha);
  };
  return WithStart(TweenValue(this, alpha, _to.x, _duration, setAlpha), _from);
}

}  // namespace engine
