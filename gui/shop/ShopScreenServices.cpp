#include "gui/shop/ShopScreenServices.h"

#include "core/container/Injection.h"
#include "engine/scene/ComponentList.h"
#include "gui/shop/ShopSceneManager.h"
#include "gui/shop/bubbles/ExpandBubbleWidget.h"
#include "gui/shop/bubbles/MapItemBubbles.h"
#include "gui/shop/bubbles/MapItemLevelBubble.h"
#include "gui/shop/expansion/ExtensionRegion.h"
#include "gui/shop/hub/ShopGuiWindow.h"
#include "gui/shop/screen/FloorGrid.h"
#include "gui/shop/screen/ShopView.h"

namespace shop_gui {

void ShopScreenServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IScreenViewContainer, ScreenViewContainer>();
  ioc.Register<IMapItemBubbles, MapItemBubbles>();
}

void VisitedShopScreenServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IScreenViewContainer, TempScreenViewContainer>();
}

void ListShopScreenComponents(ComponentList& list) {
  list.Add<ShopSceneManager, ShopView, ShopBuilderScreen, TemporaryShopBuilderScreen, FloorGrid>();
  list.Add<ShopGuiWindow, ShopGuiWindowInventoryButtonWidget>();
  list.Add<ExtensionRegion, ExpandBubbleWidget, MapItemLevelBubble>();
}

}  // namespace shop_gui
