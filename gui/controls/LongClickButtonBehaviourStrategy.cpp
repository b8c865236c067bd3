/*
 * Turns pointer events into one timed press: OnPointerDown starts it, Frame adds up the time and
 * raises onHoldStart once, and OnPointerUp only notes the frame, so that the next Frame after it
 * ends the press.
 */
#include "gui/controls/LongClickButtonBehaviourStrategy.h"

#include "libs/base/Clock.h"

namespace gui {

void LongClickButtonBehaviourStrategy::RemoveAllListeners() {
  onHoldStart.Clear();
  onHoldEnd.Clear();
}

void LongClickButtonBehaviourStrategy::OnPointerDown(PointerEvent&) {
  if (_releasedInFrame) EndPress();
  _pointerDown = true;
}

void LongClickButtonBehaviourStrategy::OnPointerUp(PointerEvent&) {
  if (_pointerDown) _releasedInFrame = TheClock().frame();
}

void LongClickButtonBehaviourStrategy::Frame() {
  if (_releasedInFrame && *_releasedInFrame < TheClock().frame()) EndPress();
  if (!_pointerDown || _releasedInFrame) return;
  _pointerDownTimer += TheClock().deltaTime();
  if (_pointerDownTimer >= _minTimeToStartHold && !std::exchange(_holdingState, true)) onHoldStart.Raise();
}

void LongClickButtonBehaviourStrategy::EndPress() {
  if (!std::exchange(_pointerDown, false)) return;
  _holdingState = false;
  _releasedInFrame.reset();
  onHoldEnd.Raise();
  // Reset after the event, so that listeners of onHoldEnd can still read totalHoldTime().
  _pointerDownTimer = 0;
}

}  // namespace gui
