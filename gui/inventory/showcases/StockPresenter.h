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

// Connects each showcase of the scene with its contents, and opens a showcase's window when the player taps
// it.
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
