#pragma once

#include <optional>

#include "engine/Math.h"
#include "engine/ui/UIElement.h"
#include "gui/controls/ButtonLockReasons.h"
#include "libs/base/Event.h"

namespace engine {
class Button;
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
}

namespace inventory_gui {

// A button that switches an item's lock or a blueprint's favourite star on and off. In templates it is
// `lockBox`.
class CheckBoxPopupWidget final : public UIElement {
 public:
  Event<bool> onValueChanged;  // true: the player has set the lock or the star

  void Init(bool isLock, ButtonLockReasons reason);
  void RemoveAllListeners() { onValueChanged.Clear(); }

 private:
  void Created() override;
  void OnClick();

  AUTHORED(Button, _button);
  AUTHORED(Image, _icon);
  SETTING(Ref<Sprite>, _spriteLock);
  SETTING(Ref<Sprite>, _spriteUnlock);
  SETTING(Color, _lockColor, 1, 1, 1, 1);
  SETTING(Color, _unlockColor, 1, 1, 1, 1);
  AUTHORED(SceneObject, _lockBack);  // shown while the lock or the star is off
  AUTHORED(SceneObject, _unlockBack);
  // This button can't be used while the item's lock is on.
  OPTIONAL(ButtonProxy, _activeButton);
  OPTIONAL(Text, _buttonText);
  SETTING(float, _lockedIconOffset, 0);

  std::optional<float> _unlockedIconPosition;
  ButtonLockReasons _reason = ButtonLockReasons::none;
  bool _isLock = false;
};

}  // namespace inventory_gui
