#pragma once

#include "engine/scene/Component.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Button;
}

namespace gui {

class GUIAnimationSetter;

// The button that cancels a request that takes too long.
class ButtonContainerView final : public Component {
 public:
  Event<> onClick;
  void SetVisible(bool visible);

 private:
  void Created() override;
  void OnClick() { onClick.Raise(); }

  AUTHORED(Button, _button);
  AUTHORED(GUIAnimationSetter, _buttonAnimation);
};

// Covers the screen and takes all touches.
class ScreenBlockerWindow final : public Component {
 public:
  void Show(bool withAnimation);
  void Hide(bool withAnimation);

  OPTIONAL(ButtonContainerView, buttonContainer);

 private:
  void Deactivate();

  AUTHORED(GUIAnimationSetter, _showAnim);
  AUTHORED(GUIAnimationSetter, _hideAnim);
};

}  // namespace gui
