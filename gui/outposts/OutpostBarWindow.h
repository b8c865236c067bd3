#pragma once

#include "game/outposts/OutpostState.h"
#include "gui/core/GUIDialog.h"

namespace outposts_gui {

inline constexpr UIMode WithOutpostHeader = UIMode::OutpostHeader | UIMode::OutpostTopBarOrder;

// A window in an outpost. Its top bar also shows the outpost's main resource.
template <class Window>
class OutpostBarWindow : public Window {
 public:
  void InitForOutpost(const OutpostState& state) {
    _mainResourceBarMode = ParseEnum<TopBarMode>(state.mainResource).value_or(TopBarMode{});
  }
  TopBarMode uiTopBarMode() const override {
    return _mainResourceBarMode | TopBarMode::hard | TopBarMode::soft | TopBarMode::playerLevel;
  }

 private:
  TopBarMode _mainResourceBarMode{};
};

// A window that doesn't hide the outpost and its header.
template <class Window>
class OverOutpost : public OutpostBarWindow<Window> {
 public:
  UIMode uiMode() const override { return Window::uiMode() | WithOutpostHeader; }
  WarningMode warningMode() const override { return WarningMode::bottom_middle; }
};

}  // namespace outposts_gui
