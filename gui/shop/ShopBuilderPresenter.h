#pragma once

#include "core/container/LazyInjection.h"
#include "core/scenes/ShopScreenMode.h"
#include "game/shop/scene/ShopDrawing.h"

namespace customers {
class ICustomersHideService;
}
namespace data {
struct PriceContainer;
}
namespace gui {
class IGUIManager;
}
namespace shop {
class IMapItemsInteractiveService;
}

namespace shop_gui {

// Shows the building of the player's shop as its layout is, and hides the parts that are in the camera's way.
// It also switches the modes of the screen, and leads the player through an expansion.
class ShopBuilderPresenter final : public Tracked {
 public:
  ShopBuilderPresenter(IIoC& ioc, Ref<IShopBuilderManager> layout, Ref<IShopBuilderScreenView> view,
                       Ref<IMapItemsInteractiveService> interactiveService);

  // ---- the building
  void InitShop();
  // Draws the building anew: with a kit on trial, or when a wall has got another section.
  void RecreateBuilding(const SurfaceKitTemplate* onTrial = nullptr) { _drawing.DrawBuilding(onTrial); }

  // ---- what the player does there
  void ChangeScreenMode(ShopScreenMode mode);
  ShopScreenMode currentScreenMode() const { return _currentScreenMode; }
  ShopScreenMode lastScreenMode() const { return _lastScreenMode; }

  // ---- expansion
  // Offers the sectors around the shop, until the player goes back to furnishing.
  void ExpandShop();
  void OpenInfoRegionWindow(const ExtensionRegionPtr& area);
  void OpenUpgradeRegionWindow(const ExtensionRegionPtr& area);
  // If the player can pay, these end in the window that presents the new room.
  void TryUpdateHard(ExtensionRegionPtr area);
  void TrySkip(ExtensionRegionPtr area, const PriceContainer& price);
  void CompleteExpandFinish(ExtensionRegionPtr area, bool isHardExtend);

 private:
  void AddRegion(const ExtensionRegionPtr& area);
  void ChangeCameraTransform();
  void ReInitExpandRegions();
  void UpdateExpandRegion(const ExtensionRegionPtr& area);
  void OnCancelExpand();
  void TryExpandSoft(ExtensionRegionPtr area);

  LazyInjection<IGUIManager> _guiManager;
  Ref<IShopBuilderManager> _shopBuilderManager;
  Ref<IShopBuilderScreenView> _shopView;
  Ref<IMapItemsInteractiveService> _interactiveService;
  LazyInjection<customers::ICustomersHideService> _customersHideService;
  ShopDrawing _drawing;
  ShopScreenMode _lastScreenMode = ShopScreenMode::None, _currentScreenMode = ShopScreenMode::None;
};

}  // namespace shop_gui
