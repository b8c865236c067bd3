#pragma once

#include "core/commands/Command.h"
#include "libs/base/Ref.h"

namespace offers_gui {
class OfferWidgetView;
}
namespace towndefence_gui {
class DefenceBuffWidget;
class TowerDefenceWidgetView;
}  // namespace towndefence_gui

namespace gui {

class ISidebarElement;

// A widget takes its place in the side bar, and gives it up.
struct RegisterInGlobalCanvasSideBarControllerCommand : Command<"view.register.in.globalcanvas_sidebar"> {
  Ref<ISidebarElement> element;
};
struct UnRegisterInGlobalCanvasSideBarControllerCommand : Command<"view.unregister.in.globalcanvas_sidebar"> {
  Ref<ISidebarElement> element;
};

// A widget that may show for the first time looks for its presenter.
struct BindOfferWidgetCommand : Command<"view.bind.offer_widget"> {
  Ref<offers_gui::OfferWidgetView> widgetView;
};
struct BindDefenceWidgetCommand : Command<"view.bind.defence_widget"> {
  Ref<towndefence_gui::TowerDefenceWidgetView> widgetView;
};
struct BindDefenceBuffWidgetCommand : Command<"view.bind.defence_buff_widget"> {
  Ref<towndefence_gui::DefenceBuffWidget> widgetView;
  bool globalWidget = false;
};

}  // namespace gui
