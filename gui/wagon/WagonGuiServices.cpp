/*
 * Connects the wagon game's GUI to the rest of the program through three separate lists: services
 * in the container, presenters that subscribe to commands, and components that scenes use. Each
 * function only fills the list it is given and keeps no state.
 */
#include "gui/wagon/WagonGuiServices.h"

#include "core/commands/Handlers.h"
#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "engine/scene/ComponentList.h"
#include "game/wagon/IWagonGameScreens.h"
#include "gui/wagon/WagonGameScreens.h"
#include "gui/wagon/end/WagonEndWidgets.h"
#include "gui/wagon/end/WagonEndWindow.h"
#include "gui/wagon/event/WagonEventPresenters.h"
#include "gui/wagon/event/WagonEventViews.h"
#include "gui/wagon/round/WagonBubbles.h"
#include "gui/wagon/round/WagonGameHubPresenter.h"
#include "gui/wagon/round/WagonGuiWindow.h"
#include "gui/wagon/start/WagonStartWindows.h"

namespace wagon_gui {

// Game code asks for the interface and so needn't depend on GUI classes.
void WagonGuiServices::RegisterServices(IIoC& ioc) { ioc.Register<IWagonGameScreens, WagonGameScreens>(); }

void RegisterWagonGuiSubscribers(SubscriberList& list) {
  list.OnDemand<WagonGameHubPresenter>();
  list.OnDemand<WagonGameEventWidgetPresenter>();
}

// Grouped by screen: event, start windows, round and end window. A new component class of this GUI
// belongs here too, next to those it is used with.
void RegisterWagonGuiComponents(ComponentList& list) {
  list.Add<WagonGameEventView, WagonGameEventWidgetView, WagonGameBubbleWidget>();
  list.Add<WagonGameStartWindow, WagonTutorialWindow, WagonPreviewWindow>();
  list.Add<WagonGuiWindow, WagonProgressWidget, WagonProgressStarWidget>();
  list.Add<WagonDispenserBubbleWidget, WagonWorkbenchBubbleWidget, BubbleIngredientWidget,
           WagonShelfBubbleWidget, WagonOrderBubbleWidget, WagonOrderBubbleItemWidget>();
  list.Add<WagonEndWindow, StarWagonEndWindowWidget, WagonEndRewardsRowWidget, WagonEndRewardItemWidget,
           WagonEndRewardItemStarWidget>();
}

}  // namespace wagon_gui
