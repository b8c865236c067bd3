#pragma once

#include "engine/input/Handlers.h"
#include "engine/ui/Graphic.h"

namespace engine {

// A control that can be pressed: it shows so by the colour of its target graphic.
class Selectable : public UIElement,
                   public IPointerDownHandler,
                   public IPointerUpHandler,
                   public IPointerExitHandler,
                   public ISelectHandler,
                   public IDeselectHandler {
 public:
  // Its own switch. Groups around it may forbid it as well: then it isn't usable either.
  bool isInteractable() const { return _interactable; }
  void SetInteractable(bool interactable);
  bool isUsable() const;

  // What it tints; by default the graphic beside it.
  Ref<Graphic> targetGraphic() const;

  // Its tint at rest; pressed and switched off it has those of another.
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
