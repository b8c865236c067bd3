#pragma once

#include "core/commands/Command.h"
#include "libs/base/Ref.h"

namespace gui {

class ISidebarElement;

// A widget takes its place in the side bar, and gives it up.
struct RegisterInGlobalCanvasSideBarControllerCommand : Command<"view.register.in.globalcanvas_sidebar"> {
  Ref<ISidebarElement> element;
};
struct UnRegisterInGlobalCanvasSideBarControllerCommand : Command<"view.unregister.in.globalcanvas_sidebar"> {
  Ref<ISidebarElement> element;
};

}  // namespace gui
