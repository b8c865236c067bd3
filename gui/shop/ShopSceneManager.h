#pragma once

#include <memory>

#include "core/scenes/ISceneChangeObject.h"
#include "engine/scene/Component.h"

namespace shop {
class IShopBuilderScreenView;
class ShopEnvironmentView;
}  // namespace shop

namespace shop_gui {

class ShopBuilderPresenter;
class ShopBuilderScreen;
class ShopItemsPresenter;

// Brings the shop's presenters up when the player comes there, and drops them when he leaves.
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

  std::shared_ptr<ShopBuilderPresenter> _builderPresenter;
  std::shared_ptr<ShopItemsPresenter> _itemsPresenter;
};

}  // namespace shop_gui
