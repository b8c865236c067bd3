/*
 * Moves the knob between the two places from the template, by a jump or a tween. Starting a new
 * move first kills the one in _animation.
 */
#include "gui/controls/switches/ToggleButtonProxy.h"

#include "engine/motion/Tweens.h"
#include "gui/controls/GUIUtils.h"

namespace gui {

void ToggleButtonProxy::SetToggleState(bool isActive, bool withAnimation) {
  // A call with the current state returns before Kill, so a running animation goes on.
  if (std::exchange(_isActive, isActive) == isActive) return;
  _animation.Kill();
  // With animation the knob first jumps to the old side, so the tween covers the whole way.
  PutAt(withAnimation ? !isActive : isActive);
  if (withAnimation) _animation = MoveTo(isActive);
}

void ToggleButtonProxy::PlayFullClickAnimation(Delegate<> onComplete) {
  _animation.Kill();
  _animation =
      Sequence(this).Append(MoveTo(!_isActive)).Append(MoveTo(_isActive)).OnComplete(std::move(onComplete));
}

void ToggleButtonProxy::OnButtonClicked(bool isLocked, ButtonLockReasons) {
  if (isLocked) PlayFullClickAnimation();
}

void ToggleButtonProxy::PutAt(bool isActive) {
  GUIUtils::CopyPositionFrom(*_buttonProxy->GetButtonTransform().rect(), PlaceOf(isActive));
}

Tween ToggleButtonProxy::MoveTo(bool isActive) {
  return TweenLocalMove(&_buttonProxy->GetButtonTransform(), PlaceOf(isActive).transform().localPosition(),
                        duration / 2);
}

}  // namespace gui
