#pragma once

#include "core/container/IDisposable.h"
#include "game/shop/handling/MapItemsInteractiveService.h"
#include "game/shop/outside/ShopEnvironmentView.h"
#include "gui/shop/screen/ShopBuilderScreen.h"

namespace shop_gui {

// Gives other code the parts of the shop's scene: its object has the tag "ShopScreen".
class ShopView final : public Component {
 public:
  static Ref<ShopView> Find();  // none without the scene

  const Ref<ShopEnvironmentView>& environmentView() const { return _environmentView; }
  const Ref<MapItemsInteractiveService>& interactiveService() const { return _interactiveService; }
  const Ref<ShopBuilderScreen>& mainScreenView() const { return _mainScreen; }

 private:
  AUTHORED(ShopEnvironmentView, _environmentView);
  AUTHORED(MapItemsInteractiveService, _interactiveService);
  AUTHORED(ShopBuilderScreen, _mainScreen);
};

class ScreenViewContainer final : public IScreenViewContainer {
 public:
  Ref<IShopBuilderScreenView> screenView() override;
};

// The container of a visit: it has a screen of its own, and the player's shop is hidden until the visit is
// over.
class TempScreenViewContainer final : public IScreenViewContainer, public IDisposable {
 public:
  Ref<IShopBuilderScreenView> screenView() override;
  void Dispose() override;

 private:
  Ref<ShopBuilderScreenBase> _main, _temp;
  Ref<MapItemsInteractiveService> _interactiveService;
};

}  // namespace shop_gui
