#pragma once

#include <memory>

#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace inventory {
class IStockContainer;
class IStockService;
}  // namespace inventory
namespace shop {
class IShopBuilderScreenView;
class VisualMapItem;
}  // namespace shop
namespace shop_gui {
class ShopItemsPresenter;
}

namespace inventory_gui {

// Makes each showcase in the shop's 3D scene show its goods. A tap opens the showcase's window.
class StockPresenter : public Tracked {
 public:
  StockPresenter(Ref<IStockService> stockService, Ref<shop_gui::ShopItemsPresenter> shopItemsPresenter,
                 Ref<shop::IShopBuilderScreenView> shopView);
  virtual ~StockPresenter() = default;

 private:
  using Piece = Ref<shop::VisualMapItem>;
  void BindStock(const Piece& piece);
  void OnMapItemDeleted(const Piece& piece);
  void OnShopItemSelected(const Piece& piece);
  void OnStockContainerRemoved(const std::shared_ptr<IStockContainer>& container);

  Ref<IStockService> _stockService;
  Ref<shop::IShopBuilderScreenView> _shopView;
};

}  // namespace inventory_gui
