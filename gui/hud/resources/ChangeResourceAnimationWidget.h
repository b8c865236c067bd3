#pragma once

#include "core/commands/payloads/views/ScreenConsumeAnimationCommand.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace gui {

// An amount with an icon, such as "+ 25". It rises if the player has gained something, and sinks if he has
// spent something. After onComplete the owner must destroy the widget.
class ChangeResourceAnimationWidget final : public UIElement {
 public:
  Event<ChangeResourceAnimationWidget&> onComplete;
  // The widget's place in the 3D world. The owner moves it when the camera moves.
  Vector3 wPosition;

  // `iconPath` contains "{0}", which stands for `icon`. Usually the widget appears after `delay` seconds. But
  // if `hideAction` is MoveToGlobalPos, the widget appears at once, and flies away after `delay` seconds.
  void Init(std::string_view icon, std::string_view iconPath, int64_t count, float delay,
            const HideActions& hideAction);
  void Init(std::string_view icon, std::string_view iconPath, int64_t count, const Vector3& position,
            float delay, const HideActions& hideAction) {
    wPosition = position;
    Init(icon, iconPath, count, delay, hideAction);
  }

 private:
  void Complete();

  AUTHORED(SceneObject, _animatedRoot);
  AUTHORED(Text, _text);
  AUTHORED(Image, _icon);
};

}  // namespace gui
