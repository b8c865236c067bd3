#pragma once

#include "game/shop/scene/ShopDrawing.h"

namespace shop_gui {

// Keeps the building of the player's shop in step with its layout, and out of the camera's way.
class ShopBuilderPresenter : public Tracked {
 public:
  ShopBuilderPresenter(IIoC& ioc, IShopBuilderManager& layout, Ref<IShopBuilderScreenView> view);

  void InitShop();
  // With walls of another template, to try it.
  void RecreateBuilding(const std::string& forcedTemplate);

 private:
  void AddRegion(const ExtensionRegionPtr& area);
  void ChangeCameraTransform();

  Ref<IShopBuilderScreenView> _shopView;
  ShopDrawing _drawing;
};

}  // namespace shop_gui
