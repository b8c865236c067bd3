/*
 * Tracks whether a control is pressed and tints a graphic to match. The handlers change the
 * pressed flag and call Show, which derives the tint afresh from the whole state. Frame calls Show
 * as well, so a change made by a CanvasGroup becomes visible without a notice.
 */
#include "engine/ui/controls/Selectable.h"

#include "engine/input/EventSystem.h"
#include "engine/ui/Canvas.h"

namespace engine {

void Selectable::SetInteractable(bool interactable) {
  _interactable = interactable;
  Show();
}

bool Selectable::isUsable() const { return isWorking() && _interactable && IsInteractable(object()); }

Ref<Graphic> Selectable::targetGraphic() const {
  return _targetGraphic ? _targetGraphic : object().Get<Graphic>();
}

void Selectable::SetColors(const Color& normal, const Selectable& others) {
  _normalColor = normal;
  _pressedColor = others._pressedColor;
  _disabledColor = others._disabledColor;
}

void Selectable::OnPointerDown(PointerEvent& event) {
  if (!isUsable()) return;
  _pressed = true;
  if (Ref<EventSystem> events = EventSystem::current()) events->Select(&object());
  Show();
}

void Selectable::OnPointerUp(PointerEvent& event) {
  _pressed = false;
  Show();
}

void Selectable::OnPointerExit(PointerEvent& event) { OnPointerUp(event); }

// Sets the normal tint directly, because Show could choose the disabled one.
void Selectable::Disabled() {
  _pressed = false;
  if (Ref<Graphic> graphic = targetGraphic()) graphic->SetTint(_normalColor);
}

// Disabled outranks pressed: a control that becomes unusable while it is held gets the disabled
// tint.
void Selectable::Show() {
  if (Ref<Graphic> graphic = targetGraphic())
    graphic->SetTint(!isUsable() ? _disabledColor : _pressed ? _pressedColor : _normalColor);
}

}  // namespace engine
