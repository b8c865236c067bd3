#pragma once

#include <any>
#include <memory>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "gui/controls/ButtonLockReasons.h"
#include "gui/core/UIMode.h"
#include "gui/hud/NavigationAreaType.h"
#include "gui/hud/TopBarMode.h"
#include "gui/hud/WarningCode.h"
#include "libs/base/Delegate.h"

// Commands by which windows and services control the HUD.
namespace gui {

class NavigationAreaContext;
class NavigationButtonWidget;

// Shows a short warning over the current window, if there is one.
//
//   _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::inventory_is_full));
struct ShowWarningTrigger : Command<"gui.trigger.warning"> {
  std::string code;                    // the name of a WarningCode or ButtonLockReasons, or the text itself
  std::any context;                    // data for the text, such as a Requirement or an int32_t
  std::vector<std::string> injection;  // the first entry replaces "{0}" in the text's key
  std::string customColor;             // empty for the usual colour
  std::string localizedInjection;      // added to the end of the text
  std::vector<std::string> localizedInjections;  // replace "{0}", "{1}" and so on in the text

  static ShowWarningTrigger Of(WarningCode code) { return {.code = NameOf(code)}; }
  static ShowWarningTrigger Of(ButtonLockReasons reason, std::any context = {}) {
    return {.code = NameOf(reason), .context = std::move(context)};
  }
};

// Shows a message in the error window.
struct ShowErrorTrigger : Command<"gui.trigger.error"> {
  std::string message;
};

// A worker has reached a new level.
struct WorkerLevelTrigger : Command<"gui.trigger.worker_level"> {
  std::string ident, titleKey;
};

// The servers are about to restart.
struct RebootPreparingTrigger : Command<"gui.trigger.reboot_preparing"> {
  double timeToReboot = 0;  // seconds
};

// Sets the top bar and the camera to what the window on top needs.
struct OpenWindowTrigger : Command<"gui.trigger.openDialog"> {
  TopBarMode topBarMode = TopBarMode::none;
  UIMode uiMode = UIMode::None;
};

// ---- the button that resets the camera

struct ShowCameraResetTrigger : Command<"gui.trigger.camera_need_reset"> {
  Delegate<> onResetClick;
};
struct HideCameraResetTrigger : Command<"gui.trigger.camera_hide_reset"> {};

// ---- the navigation menu

// Makes this button open the navigation menu. Sent by the main window of each area, such as the town.
struct BindNavigationMenuTrigger : Command<"gui.trigger.bind_navigation_menu"> {
  NavigationAreaType navigationAreaType = NavigationAreaType::Shop;
  Ref<NavigationButtonWidget> navigationMenuButton;
};
struct NavigationMenuNavigateTrigger : Command<"gui.trigger.navigate_navigation_menu"> {
  NavigationAreaType toAreaType = NavigationAreaType::Shop;
};
struct NavigationMenuReturnTrigger : Command<"gui.trigger.return_navigation_menu"> {
  Ref<NavigationAreaContext> areaContext;
};

}  // namespace gui
