/*
 * Connects the outpost screens to the rest of the program. Two initializers bind an interface to
 * its implementation in the container they are given, and two functions add classes to the lists
 * of subscribers and components. The scene manager appears both in a container binding and in the
 * start list, with the same pair of types, so a new implementation has to be named in both.
 */
#include "gui/outposts/OutpostGuiServices.h"

#include "core/commands/SubscriberList.h"
#include "engine/scene/ComponentList.h"
#include "gui/core/IGUIManager.h"
#include "gui/outposts/furniture/OutpostFurnitureWindows.h"
#include "gui/outposts/furniture/ResourceGrowWidgetBubble.h"
#include "gui/outposts/header/OutpostHeaderWidget.h"
#include "gui/outposts/screen/OutpostGuiWindow.h"
#include "gui/outposts/screen/OutpostSceneManager.h"
#include "gui/outposts/screen/OutpostServicesProvider.h"
#include "gui/outposts/skip/SkipTimeWindows.h"

namespace outposts_gui {

void OutpostSceneManagerServiceInitializer::RegisterServices(IIoC& ioc) {
  ioc.Register<IOutpostSceneManager, OutpostSceneManager>();
}

void OutpostScreenServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IOutpostServicesProvider, OutpostServicesProvider>();
}

void RegisterOutpostGuiSubscribers(SubscriberList& list) {
  list.AtStart<IOutpostSceneManager, OutpostSceneManager>();
}

void RegisterOutpostGuiComponents(ComponentList& list) {
  // Parts are listed beside the class that holds them, as ResourceGrowItem is beside
  // ResourceGrowWidget.
  list.Add<OutpostGuiWindow, OutpostHeaderWidget, OutpostHeaderParamWidget>();
  list.Add<ResourceGrowWidget, ResourceGrowItem, ResourceGrowWidgetBubble>();
  list.Add<OutpostShopBuilderWindow, OutpostShopItemBuildWindow, OutpostShopItemPreview,
           OutpostCounterUpgradeWindow>();
  list.Add<OutpostSkipTimeWindow, AllOutpostsSkipTimeWindow, OutpostSkipTimeView, OutpostSkipOffer>();
}

}  // namespace outposts_gui
