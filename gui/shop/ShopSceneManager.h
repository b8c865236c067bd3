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

// Makes the shop's presenters when the player comes there, and drops them when he leaves.
class ShopSceneManager final : public Component, public ISceneChangeObject {
 public:
  static Ref<ShopSceneManager> instance();  // none without the scene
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
