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

// The "+ 25" with an icon that rises where the player has gained something, or sinks where he has spent it.
// It plays once, and then its owner must destroy it.
class ChangeResourceAnimationWidget final : public UIElement {
 public:
  Event<ChangeResourceAnimationWidget&> onComplete;
  Vector3 wPosition;  // its position in the world, which the owner updates

  // `iconPath` has a "{0}" for the icon. A widget that flies to another position appears at once, and flies
  // after `delay` seconds. Any other widget appears after `delay` seconds.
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
