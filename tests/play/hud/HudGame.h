/*
 * Provides the fixture for tests of the HUD: a running game with one additional window, whose
 * wishes for the top bar and the mode are plain fields. The constructor registers the window's
 * component and template, which Open needs to load it. Tests then change the HUD through windows
 * or dispatched commands, and look up its parts below the global canvas.
 */
#pragma once

#include <doctest/doctest.h>

#include "core/commands/IRKCommandDispatcher.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/Templates.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/GUITriggers.h"
#include "gui/core/IGUIManager.h"
#include "libs/base/Text.h"
#include "tests/support/PlayedGame.h"

namespace gui {

// A window that lets the test choose which parts of the HUD are visible.
struct AskingWindow final : GUIDialog {
  TopBarMode uiTopBarMode() const override { return topBar; }
  UIMode uiMode() const override { return mode; }
  TopBarMode topBar = TopBarMode::none;
  UIMode mode = UIMode::None;
};

struct HudGame : demo::PlayedGame {
  explicit HudGame(const std::string& pictures = "") : PlayedGame("as veteran", pictures) {
    TheComponentList().Add<AskingWindow>();
    TheTemplates().Put(
        "GUI/GUIDialog/AskingWindow",
        R"({"use": "screen", "/navigation": {"use": "square navigationButton", "at": "bottomLeft"}})");
  }

  Ref<AskingWindow> Open(TopBarMode topBar, UIMode mode = UIMode::None) {
    Ref<AskingWindow> window = Get<IGUIManager>().LoadWindow<AskingWindow>();
    // Both fields are set before Show(), so that the HUD reads the right wishes when the window
    // appears.
    window->topBar = topBar;
    window->mode = mode;
    window->Show();
    return window;
  }
  template <class Trigger>
  void Dispatch(Trigger trigger) {
    Get<IRKCommandDispatcher>().DispatchCommand(std::move(trigger));
  }
  static Ref<SceneObject> Find(std::string_view name) {
    return SceneObject::FindByName("GlobalCanvasView")->FindDeep(name);
  }
};

}  // namespace gui
