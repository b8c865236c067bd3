#pragma once

#include "engine/render/VisibilityStateComponent.h"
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
  OPTIONAL(CanvasGroup, _canvas);  // by default the CanvasGroup on the same object
  OPTIONAL(ButtonProxy, _closeButton);
};

}  // namespace gui
