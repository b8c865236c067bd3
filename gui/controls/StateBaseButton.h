#pragma once

#include "gui/controls/ButtonProxy.h"

namespace engine {
class Image;
}

namespace gui {

ENUM(ButtonStates, int32_t, Active = 0, Locked)

// A button that is either active, or locked without a warning.
class StateBaseButton : public UIElement {
 public:
  // A click raises both events, in this order, unless the button is locked.
  Event<> onActionClick, onClick;

  const Ref<ButtonProxy>& button() const { return _button; }
  void SetState(ButtonStates state) {
    _button->SetLock(ButtonLockReasons::none, state == ButtonStates::Locked);
  }
  void SetGrayScale(bool state) { _button->SetGrayScale(state); }

 protected:
  void Created() override {
    if (!_button) return;
    _button->AddClickListener(this, [this] {
      onActionClick.Raise();
      onClick.Raise();
    });
  }

  OPTIONAL(Image, _buttonImage);
  AUTHORED(ButtonProxy, _button);
};

}  // namespace gui
