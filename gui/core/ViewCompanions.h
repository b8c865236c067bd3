#pragma once

#include "engine/scene/Authored.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace engine {
class CanvasGroup;
}

namespace gui {

class ButtonProxy;

// The base of small popups inside a window, such as the one that explains a hero's stat.
class BasePopup : public UIElement {
 public:
  void Show(bool show);

 protected:
  void Created() override;

 private:
  OPTIONAL(CanvasGroup, _canvas);  // by default its own
  OPTIONAL(ButtonProxy, _closeButton);
};

// Tells when the renderer beside it comes into the sight of a camera, and when it leaves it.
class VisibilityStateComponent final : public Component {
 public:
  bool isVisible() const { return _isVisible; }
  Event<bool> onChangeState;

  void ChangeVisibilityState(bool newState);

 private:
  void LateFrame() override;
  void Disabled() override { SetInSight(false); }
  void SetInSight(bool inSight);

  bool _isVisible = false, _isInSight = false;
};

}  // namespace gui
