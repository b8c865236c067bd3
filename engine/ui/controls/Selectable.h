#pragma once

#include "engine/input/PointerHandlers.h"
#include "engine/ui/Graphic.h"

namespace engine {

// A control that can be pressed. The tint of targetGraphic() shows whether it is pressed or disabled.
class Selectable : public UIElement,
                   public IPointerDownHandler,
                   public IPointerUpHandler,
                   public IPointerExitHandler,
                   public ISelectHandler,
                   public IDeselectHandler {
 public:
  // isInteractable() is the control's own switch. isUsable() is also false if its object is inactive or a
  // CanvasGroup disables it.
  bool isInteractable() const { return _interactable; }
  void SetInteractable(bool interactable);
  bool isUsable() const;

  // The graphic that is tinted. By default, it is the graphic on the same object.
  Ref<Graphic> targetGraphic() const;

  // Sets the tint for the normal state, and copies the tints for pressed and disabled from another control.
  void SetColors(const Color& normal, const Selectable& others);

  void OnPointerDown(PointerEvent& event) override;
  void OnPointerUp(PointerEvent& event) override;
  void OnPointerExit(PointerEvent& event) override;
  void OnSelect(SelectionEvent& event) override {}
  void OnDeselect(SelectionEvent& event) override {}

 protected:
  void Enabled() override { Show(); }
  void Disabled() override;
  void Frame() override { Show(); }

 private:
  void Show();

  SETTING(bool, _interactable, true);
  SETTING(Color, _normalColor);
  SETTING(Color, _pressedColor, 0.78f, 0.78f, 0.78f, 1);
  SETTING(Color, _disabledColor, 0.72f, 0.72f, 0.72f, 0.6f);
  OPTIONAL(Graphic, _targetGraphic);
  bool _pressed = false;
};

}  // namespace engine
