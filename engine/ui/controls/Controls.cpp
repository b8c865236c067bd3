/*
 * Turns taps, drags and submits into values and events. Handlers check isUsable, then call the
 * same setters as game code does. The silent setters store the value and update the images; the
 * others call them first and raise the event last, so listeners see the new state. Created uses
 * the silent ones, so the initial value raises nothing.
 */
#include "engine/ui/controls/Controls.h"

#include <algorithm>

#include "engine/input/InputModule.h"
#include "engine/ui/ScreenPoint.h"
#include "libs/base/Numbers.h"

namespace engine {

// ---- Button

void Button::OnPointerClick(PointerEvent& event) {
  if (isUsable() && !(_sparesWriting && event.endsWriting)) Click();
}

void Button::OnSubmit(SelectionEvent& event) {
  if (!isUsable()) return;
  event.used = true;
  Click();
}

// ---- Toggle

void Toggle::SetIsOn(bool on) {
  if (_isOn == on) return;
  SetIsOnSilently(on);
  onValueChanged.Raise(on);
}

void Toggle::SetIsOnSilently(bool on) {
  _isOn = on;
  if (_mark) _mark->SetTint(Color::White().WithAlpha(on ? 1 : 0));
}

void Toggle::OnPointerClick(PointerEvent& event) {
  if (!isUsable()) return;
  // Makes the game ignore an accidental second tap, which would undo the first.
  InputModule::RenewTapped();
  SetIsOn(!_isOn);
}

void Toggle::OnSubmit(SelectionEvent& event) {
  if (!isUsable()) return;
  event.used = true;
  SetIsOn(!_isOn);
}

// ---- Slider

void Slider::SetValue(float value) {
  float before = _value;
  SetValueSilently(value);
  // Compares the stored value, not the requested one: at the maximum, asking for more raises
  // nothing.
  if (_value != before) onValueChanged.Raise(_value);
}

void Slider::SetValueSilently(float value) {
  if (_wholeNumbers) value = float(RoundToEven(value));
  // std::clamp needs ordered limits. If the maximum is below the minimum, the value becomes the
  // minimum and the part 0.
  _value = std::clamp(value, _minValue, std::max(_minValue, _maxValue));
  float part = _maxValue > _minValue ? (_value - _minValue) / (_maxValue - _minValue) : 0;
  if (_fill) _fill->rectTransform().SetAnchorMax({part, 1});
  if (_handle) _handle->rectTransform().SetAnchors({part, 0.5f}, {part, 0.5f});
}

void Slider::SetRange(float min, float max) {
  _minValue = min;
  _maxValue = max;
  // Fits the old value into the new range, and raises the event if that changes it: 8 becomes 5
  // when the range shrinks to 0 to 5.
  SetValue(_value);
}

void Slider::SetWholeNumbers(bool whole) {
  _wholeNumbers = whole;
  SetValue(_value);
}

void Slider::OnPointerDown(PointerEvent& event) {
  Selectable::OnPointerDown(event);
  Follow(event);
}

void Slider::OnDrag(PointerEvent& event) { Follow(event); }

void Slider::Follow(const PointerEvent& event) {
  Rect line = rectTransform().rect();
  std::optional<Vector2> point = ScreenPointToLocal(rectTransform(), event.position, event.pressCamera());
  if (!isUsable() || !point || line.width <= 0) return;
  SetValue(Lerp(_minValue, _maxValue, Clamp01((point->x - line.x) / line.width)));
}

}  // namespace engine
