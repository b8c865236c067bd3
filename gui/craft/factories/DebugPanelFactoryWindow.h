#pragma once

#include "engine/ui/Text.h"
#include "gui/core/GUIDialog.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace gui {
class ScrollRectCarouselView;
}

namespace craft_gui {

class DebugPanelFactoryItem final : public BaseScrollElement {
 public:
  void SetModel(const std::string& description) { _name->SetText(description); }

 private:
  AUTHORED(Text, _name);
};

// Shows developers the state of the buildings that produce resources.
class DebugPanelFactoryWindow final : public GUIDialog {
 public:
  AUTHORED(ScrollRectCarouselView, carouselView);
};

}  // namespace craft_gui
