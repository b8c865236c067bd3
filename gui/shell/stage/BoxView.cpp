/*
 * Animates one box by three means: a tween scales its body, an animator opens and closes it, and
 * clips on its parent object move it about. The flags for open and visible change at once, before
 * the animations have ended.
 */
#include "gui/shell/stage/BoxView.h"

#include "engine/motion/Animator.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Tweens.h"
#include "libs/logging/CustomLog.h"

namespace shell_gui {

void BoxView::SetVisibility(bool isVisible, bool resetAnimation) {
  _isVisible = isVisible;
  _hideAnimation.Kill();
  // Puts the body at the opposite end of the scale, so the tween has its full way to go.
  if (resetAnimation) _body->SetLocalScale(isVisible ? Vector3() : Vector3::One());
  _hideAnimation = TweenScale(_body, isVisible ? 1.f : 0.f, _hideTime);
}

void BoxView::SetState(BoxState state, bool instant) {
  _isOpen = state == BoxState::Open;
  // A trigger left over from the opposite state could otherwise fire later and undo this one.
  _animator->ResetTrigger(_isOpen ? "Idle" : "Open");
  if (instant)
    _animator->Play(_isOpen ? "Box_Opened" : "Box_Idle");
  else
    _animator->SetTrigger(_isOpen ? "Open" : "Idle");
}

void BoxView::SetReadyToOpen() { _animator->SetTrigger("Ready"); }

bool BoxView::IsInCompleteState(std::string_view stateName) const {
  return _animator->IsIn(stateName) && _animator->normalizedTime() >= 1;
}

Ref<ClipPlayer> BoxView::anchorAnimations() const { return object().parent()->Get<ClipPlayer>(); }

float BoxView::Shuffle() {
  const Ref<ClipPlayer> player = anchorAnimations();
  if (!player) {
    CustomLog::LogError("No animations found on anchor");
    return 0;
  }
  player->Play();
  return player->length();
}

void BoxView::ResetToStartAnchor() {
  const Ref<ClipPlayer> player = anchorAnimations();
  if (!player) return;
  player->Play();
  // Applies the pose at the start of the clip immediately, without waiting for a frame.
  player->Sample();
  player->Stop();
}

}  // namespace shell_gui
