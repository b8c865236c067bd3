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

// Draws the building of the player's shop or outpost, and hides the walls that block the camera's view. It
// also switches the screen's modes, and handles expansions.
class ShopBuilderPresenter final : public Tracked {
 public:
  ShopBuilderPresenter(IIoC& ioc, Ref<IShopBuilderManager> layout, Ref<IShopBuilderScreenView> view,
                       Ref<IMapItemsInteractiveService> interactiveService);

  // ---- the building
  void InitShop();
  // Redraws the building. `onTrial` is a design for floors, walls or windows that the player is trying out.
  void RecreateBuilding(const SurfaceKitTemplate* onTrial = nullptr) { _drawing.DrawBuilding(onTrial); }

  // ---- the screen's mode
  void ChangeScreenMode(ShopScreenMode mode);
  ShopScreenMode currentScreenMode() const { return _currentScreenMode; }
  ShopScreenMode lastScreenMode() const { return _lastScreenMode; }

  // ---- expansion
  // Shows which sectors around the shop can be bought, until the player goes back to furnishing.
  void ExpandShop();
  void OpenInfoRegionWindow(const ExtensionRegionPtr& area);
  void OpenUpgradeRegionWindow(const ExtensionRegionPtr& area);
  // TryUpdateHard buys the sector at once, TrySkip ends a running expansion. After the payment, both call
  // CompleteExpandFinish.
  void TryUpdateHard(ExtensionRegionPtr area);
  void TrySkip(ExtensionRegionPtr area, const PriceContainer& price);
  // Completes the expansion, and presents the sector. `isHardExtend`: gems were paid instead of waiting.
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
