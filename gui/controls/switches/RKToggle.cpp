/*
 * Flips a stored value at each click and shows it through the icon's opacity, with an optional
 * animation when it turns on.
 */
#include "gui/controls/switches/RKToggle.h"

#include "engine/input/InputModule.h"
#include "engine/motion/Tweens.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace gui {

void RKToggle::Toggle() {
  InputModule::RenewTapped();  // ignores a quick second tap, which would undo the first
  SetValue(!_value);
  onToggle.Raise(_value);
}

void RKToggle::SetState(bool value, bool withoutAnimation) {
  _value = value;
  // A fade that is still running would overwrite the colour set below.
  _fade.Kill();
  if (!value || withoutAnimation || !_lockAnimation)
    return _image->SetColor(Color::White().WithAlpha(value ? 1 : _disableAlpha));
  _lockAnimation->Init();
  _fade = TweenColor(_image, Color::White(), 0.3f);
}

void RKToggle::Clear() {
  onToggle.Clear();
  onClick.Clear();
}

}  // namespace gui
