#pragma once

#include "engine/motion/Tween.h"
#include "gui/offers/parts/OfferParts.h"

namespace offers_gui {

// The card of one offer in the side bar.
class OfferWidgetViewPreset final : public UIElement {
 public:
  // Prepared: half visible at the right, as the next card.
  enum class AnimationState { Selected, Deselected, Prepared };

  ButtonProxy& button() const { return *_button; }
  // Does nothing if there is no animation between these two states.
  void AnimateTranfer(AnimationState startState, AnimationState endState);

 private:
  // Puts the card at `position`, and returns a new, empty animation.
  Sequence BeginAt(const Vector3& position, float scale, float opacity);
  void Shift(Sequence& movement, const Vector3& position, float scale, float seconds);

  AUTHORED(ButtonProxy, _button);
  AUTHORED(CanvasGroup, _canvasGroup);
  SETTING(Vector3, _rightShiftVector, 50, -10, 0);
  SETTING(Vector3, _leftShiftVector, -50, -10, 0);
  SETTING(float, _shiftScaleFactor, 0.8f);
  SETTING(float, _riseOpacityDurationSec, 1);
  SETTING(float, _riseScaleDurationSec, 0.6f);
  SETTING(float, _hideDurationSec, 0.5f);
  SETTING(float, _middleOpacity, 0.6f);
  SETTING(float, _quickPrepareDuration, 0.3f);
  Sequence _sequence;
};

}  // namespace offers_gui
