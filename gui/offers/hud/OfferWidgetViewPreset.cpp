/*
 * Animates one card of the side bar's stack between hidden, half visible at the side and on top.
 * AnimateTranfer picks the movement for a pair of states, BeginAt puts the card at its start, and
 * Shift adds the move and the scaling.
 */
#include "gui/offers/hud/OfferWidgetViewPreset.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"

namespace offers_gui {

Sequence OfferWidgetViewPreset::BeginAt(const Vector3& position, float scale, float opacity) {
  // The old animation must end before the start values are set, or it would go on changing them.
  // The card is also activated, which the widget later reads as being shown.
  _sequence.Kill();
  object().SetActive(true);
  transform().SetLocalPosition(position);
  transform().SetLocalScale({scale, scale, scale});
  _canvasGroup->SetAlpha(opacity);
  return _sequence = Sequence(this);
}

void OfferWidgetViewPreset::Shift(Sequence& movement, const Vector3& position, float scale, float seconds) {
  // Both start at time 0 and so run together, along with a fade that the caller inserts there.
  movement.Insert(0, TweenLocalMove(this, position, seconds).SetEase(Ease::outQuart))
      .Insert(0, TweenScale(this, scale, seconds).SetEase(Ease::outQuart));
}

void OfferWidgetViewPreset::AnimateTranfer(AnimationState startState, AnimationState endState) {
  using enum AnimationState;
  constexpr float appearDuration = 1;
  auto fade = [this](float opacity, float seconds) { return TweenAlpha(_canvasGroup, opacity, seconds); };
  // Pairs without a branch, such as Deselected to Deselected, do nothing.
  if (startState != Selected && endState == Selected) {
    // A prepared card is already half visible, so it starts from that opacity instead of 0.
    Sequence rise =
        BeginAt(_rightShiftVector, _shiftScaleFactor, startState == Prepared ? _middleOpacity : 0);
    object().SetAsLastSibling();
    Shift(rise.Insert(0, fade(1, _riseOpacityDurationSec)), {}, 1, _riseScaleDurationSec);
  } else if (startState == Selected && endState == Deselected) {
    // Deactivating the card at the end makes its next start state Deselected.
    Sequence leave = BeginAt({}, 1, 1).OnComplete(this, [this] { object().SetActive(false); });
    Shift(leave.Insert(0, fade(0, _hideDurationSec)), _leftShiftVector, _shiftScaleFactor, _hideDurationSec);
  } else if (startState == Selected && endState == Prepared) {
    float quick = _quickPrepareDuration;
    Sequence turn = BeginAt({}, 1, 1);
    Shift(turn.Insert(0, fade(0, quick)), _leftShiftVector, _shiftScaleFactor, quick);
    // Starts when the first part ends. With a quick time of 0.2, the card fades out to the left
    // until 0.2 and then, from invisible, moves to the right side and fades in to the middle
    // opacity.
    turn.Insert(quick, fade(_middleOpacity, _hideDurationSec))
        .Insert(quick, TweenLocalMove(this, _rightShiftVector, quick).SetEase(Ease::outQuart));
  } else if (startState == Deselected && endState == Prepared) {
    Sequence appear = BeginAt(Vector3(transform().localPosition()), _shiftScaleFactor, 0);
    Shift(appear.Insert(0, fade(_middleOpacity, appearDuration)), _rightShiftVector, _shiftScaleFactor,
          _hideDurationSec);
  }
}

}  // namespace offers_gui
