#pragma once

#include <memory>

#include "core/scenes/ISceneChangeObject.h"
#include "engine/scene/Component.h"

namespace inventory_gui {
class StockPresenter;
}
namespace shop {
class IShopBuilderScreenView;
class MapItemsInteractiveService;
class ShopEnvironmentView;
}  // namespace shop

namespace shop_gui {

class ShopBuilderScreen;
class ShopHubPresenter;

// Creates the shop's presenters when the player enters the shop, and destroys them when he leaves.
class ShopSceneManager final : public Component, public ISceneChangeObject {
 public:
  static Ref<ShopSceneManager> instance();  // none if the shop's scene isn't loaded
  Ref<IShopBuilderScreenView> shopView() const;

  SceneType sceneType() const override { return SceneType::Default; }
  void OnSceneActive(SceneType lastScene) override;
  void OnSceneDisable() override;
  void OnSceneResync() override {}

 protected:
  void Created() override;

 private:
  AUTHORED(ShopEnvironmentView, _environmentView);
  AUTHORED(ShopBuilderScreen, _shopScreen);

  AUTHORED(MapItemsInteractiveService, _mapItemsInteractiveService);
  std::shared_ptr<ShopHubPresenter> _shopHubPresenter;
  std::shared_ptr<inventory_gui::StockPresenter> _stockPresenter;
};

}  // namespace shop_gui
