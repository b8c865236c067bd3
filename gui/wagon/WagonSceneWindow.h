#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/core/UIMode.h"
#include "gui/widgets/bubbles/BubbleTag.h"

namespace wagon_gui {

// A window of the wagon game. The kitchen and its bubbles remain visible behind it.
class WagonSceneWindow : public GUIDialog {
 public:
  UIMode uiMode() const override {
    return UIMode::WagonGame | UIMode::ShowScreenAnimation | UIMode::CameraLock;
  }
  BubbleTag visibleBubbles() const override { return BubbleTag::WagonGame; }
};

}  // namespace wagon_gui
