#pragma once

#include "core/container/IDisposable.h"
#include "game/shop/handling/MapItemsInteractiveService.h"
#include "game/shop/outside/ShopEnvironmentView.h"
#include "gui/shop/screen/ShopBuilderScreen.h"

namespace shop_gui {

// Gives access to the parts of the shop's scene. Its object has the tag "ShopScreen".
class ShopView final : public Component {
 public:
  static Ref<ShopView> Find();  // none if the shop's scene isn't loaded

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

// Provides the screen for a visited shop. The player's own shop is hidden until the visit is over.
class TempScreenViewContainer final : public IScreenViewContainer, public IDisposable {
 public:
  Ref<IShopBuilderScreenView> screenView() override;
  void Dispose() override;

 private:
  Ref<ShopBuilderScreenBase> _main, _temp;
  Ref<MapItemsInteractiveService> _interactiveService;
};

}  // namespace shop_gui
