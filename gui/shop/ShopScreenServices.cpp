#include "gui/shop/ShopScreenServices.h"

#include "engine/scene/ComponentList.h"
#include "gui/shop/ShopSceneManager.h"
#include "gui/shop/bubbles/ExpandBubbleWidget.h"
#include "gui/shop/expansion/ExtensionRegion.h"
#include "gui/shop/hub/ShopGuiWindow.h"
#include "gui/shop/screen/FloorGrid.h"
#include "gui/shop/screen/ShopView.h"

namespace shop_gui {

void ShopScreenServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IScreenViewContainer, ScreenViewContainer>();
}

void VisitedShopScreenServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IScreenViewContainer, TempScreenViewContainer>();
}

void ListShopScreenComponents(ComponentList& list) {
  list.Add<ShopSceneManager, ShopView, ShopBuilderScreen, TemporaryShopBuilderScreen, FloorGrid>();
  list.Add<ShopGuiWindow, ShopGuiWindowInventoryButtonWidget>();
  list.Add<ExtensionRegion, ExpandBubbleWidget>();
}

}  // namespace shop_gui
