#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/controls/Controls.h"
#include "libs/base/Namespaces.h"

namespace gui {

class GUIAnimationSetter;

// A button that each click switches on or off. While the button is off, the icon is faint. In templates it is
// `iconToggle`.
class RKToggle final : public Button {
 public:
  Event<bool> onToggle;  // the new value after a click

  bool value() const { return _value; }
  void SetValue(bool value) { SetState(value, false); }
  void SetState(bool value, bool withoutAnimation);
  // Removes all listeners, also the one that switches the button at a click.
  void Clear();

 private:
  void Created() override { onClick.Add(this, &RKToggle::Toggle); }
  void Toggle();

  AUTHORED(Image, _image);
  SETTING(float, _disableAlpha, 0.25f);
  OPTIONAL(GUIAnimationSetter, _lockAnimation);

  Tween _fade;
  bool _value = false;
};

}  // namespace gui
