#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/controls/Selectable.h"
#include "libs/base/Event.h"

namespace engine {

// A button. It raises onClick when the player taps it, or presses Enter while it is selected.
class Button : public Selectable, public IPointerClickHandler, public ISubmitHandler {
 public:
  Event<> onClick;
  // Raises onClick as if the player had tapped, even if the button is disabled.
  void Click() { onClick.Raise(); }
  // Sets whether the button ignores a tap that ends typing in a text field.
  void SetSparesWriting(bool spares) { _sparesWriting = spares; }

  void OnPointerClick(PointerEvent& event) override;
  void OnSubmit(SelectionEvent& event) override;

 private:
  bool _sparesWriting = false;
};

// A switch. Its mark is visible while the switch is on.
class Toggle : public Selectable, public IPointerClickHandler, public ISubmitHandler {
 public:
  bool isOn() const { return _isOn; }
  // SetIsOn raises onValueChanged if the value changes; SetIsOnSilently doesn't.
  void SetIsOn(bool on);
  void SetIsOnSilently(bool on);
  Event<bool> onValueChanged;

  void OnPointerClick(PointerEvent& event) override;
  void OnSubmit(SelectionEvent& event) override;

 protected:
  void Created() override { SetIsOnSilently(_isOn); }

 private:
  SETTING(bool, _isOn, false);
  AUTHORED(Image, _mark);
};

// Lets the player choose a value by dragging along a line, from left to right.
class Slider : public Selectable, public IPotentialDragHandler, public IDragHandler {
 public:
  float value() const { return _value; }
  // SetValue raises onValueChanged if the value changes; SetValueSilently doesn't.
  void SetValue(float value);
  void SetValueSilently(float value);
  Event<float> onValueChanged;

  float minValue() const { return _minValue; }
  float maxValue() const { return _maxValue; }
  void SetRange(float min, float max);
  bool wholeNumbers() const { return _wholeNumbers; }
  void SetWholeNumbers(bool whole);

  void OnPointerDown(PointerEvent& event) override;
  void OnPotentialDrag(PointerEvent& event) override { event.useDragThreshold = false; }
  void OnDrag(PointerEvent& event) override;

 protected:
  void Created() override { SetValueSilently(_value); }

 private:
  void Follow(const PointerEvent& event);

  SETTING(float, _value, 0);
  SETTING(float, _minValue, 0);
  SETTING(float, _maxValue, 1);
  SETTING(bool, _wholeNumbers, false);
  AUTHORED(Image, _fill);    // reaches from the left end to the value
  AUTHORED(Image, _handle);  // the knob at the value
};

}  // namespace engine
