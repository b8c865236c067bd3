/*
 * Registers the HUD in three separate steps: the class that serves as IGlobalCanvas, the
 * presenters that subscribe to commands, and the classes of its components. GlobalCanvasPresenter
 * takes part in the first two, once as a service and once as a subscriber. The views and widgets
 * take part only in the third.
 */
#include "gui/hud/HudServices.h"

#include "core/commands/SubscriberList.h"
#include "core/container/Injection.h"
#include "engine/scene/ComponentList.h"
#include "gui/hud/GlobalCanvasPresenter.h"
#include "gui/hud/GlobalCanvasView.h"
#include "gui/hud/menu/MenuWindow.h"
#include "gui/hud/navigation/NavigationButtonWidget.h"
#include "gui/hud/navigation/NavigationMenuWidget.h"
#include "gui/hud/resources/ChangeResourceAnimationWidget.h"
#include "gui/hud/resources/SmallResourceWidgetView.h"
#include "gui/hud/sidebar/BaseSidebarElement.h"
#include "gui/hud/sidebar/SideBarPresenter.h"
#include "gui/hud/topbar/PlayerWidgets.h"
#include "gui/hud/topbar/ResourceWidgetView.h"
#include "gui/hud/topbar/SizeWidget.h"
#include "gui/hud/topbar/SupplyWidget.h"
#include "gui/hud/topbar/TopBarSlot.h"
#include "gui/hud/warnings/WarningViews.h"

namespace gui {

// Users ask for the interface, so they needn't know the presenter's class.
void HudServices::RegisterServices(IIoC& ioc) { ioc.Register<IGlobalCanvas, GlobalCanvasPresenter>(); }

void RegisterHudSubscribers(SubscriberList& list) {
  list.OnDemand<GlobalCanvasPresenter>();
  list.OnDemand<SideBarPresenter>();
}

// The groups follow the parts of the HUD: side bar, canvas and warnings, top bar, player widgets,
// navigation and menu, then the resource widgets.
void RegisterHudComponents(ComponentList& list) {
  list.Add<BaseSidebarElement>();
  list.Add<GlobalCanvasView, WarningView, WorkerWarningView, RebootWarningView>();
  list.Add<TopBarSlot, TopBarSlotAnimations, GlobalCanvasWidgetView, ResourceWidgetView>();
  list.Add<PlayerWidgetView, PrestigeWidgetView, SizeWidgetView, SupplyWidgetView>();
  list.Add<NavigationMenuWidget, NavigationMenuItemWidget, NavigationButtonWidget, MenuWindow,
           MenuItemView>();
  list.Add<SmallResourceWidgetView, ChangeResourceAnimationWidget>();
}

}  // namespace gui
