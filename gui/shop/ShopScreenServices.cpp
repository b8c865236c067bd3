/*
 * Connects the shop's screens to the rest of the program through separate hooks for services,
 * component types and subscribers. The two service sets bind the same interface,
 * IScreenViewContainer, to different classes, so the container that is asked decides which one a
 * caller gets. The visit manager appears in two hooks: as a service of the player's own shop and
 * as a subscriber at the start.
 */
#include "gui/shop/ShopScreenServices.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/SubscriberList.h"
#include "core/container/Injection.h"
#include "core/scenes/ISceneController.h"
#include "engine/scene/ComponentList.h"
#include "game/shop/IShopStateManager.h"
#include "gui/core/IGUIManager.h"
#include "gui/shop/ShopSceneManager.h"
#include "gui/shop/bubbles/ExpandBubbleWidget.h"
#include "gui/shop/bubbles/MapItemBubbles.h"
#include "gui/shop/bubbles/MapItemLevelBubble.h"
#include "gui/shop/catalogue/CardLines.h"
#include "gui/shop/catalogue/Cards.h"
#include "gui/shop/catalogue/CatalogueWindows.h"
#include "gui/shop/catalogue/RequirementWidgets.h"
#include "gui/shop/design/ConfirmWindows.h"
#include "gui/shop/expansion/ExtensionRegion.h"
#include "gui/shop/expansion/RegionInfoWindow.h"
#include "gui/shop/furniture/FurniturePanels.h"
#include "gui/shop/furniture/ShopItemsUpgradeWindow.h"
#include "gui/shop/hub/ShopGuiWindow.h"
#include "gui/shop/screen/FloorGrid.h"
#include "gui/shop/screen/ShopView.h"
#include "gui/shop/surfaces/SurfaceBuilderWindow.h"
#include "gui/shop/visit/ShopVisitManager.h"

namespace shop_gui {

void ShopScreenServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IScreenViewContainer, ScreenViewContainer>();
  ioc.Register<IMapItemBubbles, MapItemBubbles>();
  ioc.Register<IShopVisitManager, ShopVisitManager>();
}

// Binds the view container alone. The bubbles and the visit manager are registered only in the set
// above.
void VisitedShopScreenServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IScreenViewContainer, TempScreenViewContainer>();
}

// The types are template arguments, so a new component is added by naming it in one of these calls
// and including its header above.
void RegisterShopScreenComponents(ComponentList& list) {
  list.Add<ShopSceneManager, ShopView, ShopBuilderScreen, TemporaryShopBuilderScreen, FloorGrid>();
  list.Add<ShopGuiWindow, ShopGuiWindowInventoryButtonWidget>();
  list.Add<ExtensionRegion, ExpandBubbleWidget, MapItemLevelBubble>();
  list.Add<ShopBuilderWindow, ShopExpandWindow, RegionInfoWindow, ExpandPointState,
           AspectDependedPositions>();
  list.Add<ConfirmBuyWindow, ConfirmMapItemUpgradeWindow, SurfaceBuilderWindow, WallItemsBuilderWindow>();
  list.Add<ShopItemBuilderWindow, ShopItemPreviewWindow, ShopItemsUpgradeWindow, TierInfo>();
  list.Add<ShopItemsWindow, SurfacesWindow, SectorsWindow, MapItemTypeBtnWidget>();
  list.Add<ShopItemView, SurfaceItemView, WallItemView>();
  list.Add<MapItemGridPrice, ResourceGridLine, LevelGridTitle, InventoryGridLine>();
  list.Add<UnlockedGridLine, BuildingLevelReqWidget, BuildingAvailableReqWidget, GeneralTextReqWidget>();
}

void RegisterShopScreenSubscribers(SubscriberList& list) {
  // This is the same pair of interface and class as in RegisterServices, so both lines must change
  // together if another class takes over the visits.
  list.AtStart<IShopVisitManager, ShopVisitManager>();
}

}  // namespace shop_gui
