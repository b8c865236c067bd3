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

// Sent by a widget when it appears in the side bar, and when it disappears.
struct RegisterInGlobalCanvasSideBarControllerCommand : Command<"view.register.in.globalcanvas_sidebar"> {
  Ref<ISidebarElement> element;
};
struct UnRegisterInGlobalCanvasSideBarControllerCommand : Command<"view.unregister.in.globalcanvas_sidebar"> {
  Ref<ISidebarElement> element;
};

// Sent by the side bar's widgets when they may first appear. The command's presenter fills the widget.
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
