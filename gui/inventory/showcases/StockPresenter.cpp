/*
 * Keeps the showcase models in the scene in step with the stock service. Placing or upgrading a
 * piece binds its model to the stock with the same id, and deleting the piece or removing the
 * stock unbinds it. Furniture that isn't a showcase passes through the same handlers and is
 * ignored there.
 */
#include "gui/inventory/showcases/StockPresenter.h"

#include "engine/scene/SceneObject.h"
#include "game/inventory/stock/IStockService.h"
#include "game/inventory/stock/ShowcaseView.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/scene/IShopBuilderScreenView.h"
#include "game/shop/scene/VisualMapItem.h"
#include "gui/inventory/showcases/StockContainerPresenter.h"
#include "gui/shop/ShopItemsPresenter.h"

namespace inventory_gui {
namespace {

// Returns null for furniture that isn't a showcase.
Ref<ShowcaseView> ShowcaseOf(const Ref<shop::VisualMapItem>& piece) {
  return piece ? piece->object().Get<ShowcaseView>() : nullptr;
}

}  // namespace

StockPresenter::StockPresenter(Ref<IStockService> stockService,
                               Ref<shop_gui::ShopItemsPresenter> shopItemsPresenter,
                               Ref<shop::IShopBuilderScreenView> shopView)
    : _stockService(stockService), _shopView(std::move(shopView)) {
  shopItemsPresenter->onMapItemFixed.Add(this, &StockPresenter::BindStock);
  // An upgrade binds again, which gives the piece's current model the goods after the earlier
  // unbinding.
  shopItemsPresenter->onMapItemUpgraded.Add(this, &StockPresenter::BindStock);
  shopItemsPresenter->onMapItemDeleted.Add(this, &StockPresenter::OnMapItemDeleted);
  shopItemsPresenter->onMapItemOpenContainer.Add(this, &StockPresenter::OnShopItemSelected);
  // The parameter is still usable here because the initializer list copied it and moved only
  // shopView.
  stockService->onStockRemoved.AddListener(this, &StockPresenter::OnStockContainerRemoved);
}

void StockPresenter::BindStock(const Piece& piece) {
  Ref<ShowcaseView> showcase = ShowcaseOf(piece);
  if (!showcase) return;
  // A showcase without a stock is left as it is.
  if (IStockService::Container stock = _stockService->GetStockContainer(piece->data()->id))
    showcase->Bind(std::move(stock));
}

void StockPresenter::OnMapItemDeleted(const Piece& piece) {
  if (Ref<ShowcaseView> showcase = ShowcaseOf(piece)) showcase->UnBind();
}

// Also called before an upgrade: the old 3D model may lack places for goods that are added later.
void StockPresenter::OnStockContainerRemoved(const std::shared_ptr<IStockContainer>& container) {
  // The stock's id is also the piece's id. If the scene has no such piece, ShowcaseOf returns null
  // and nothing happens.
  OnMapItemDeleted(_shopView->GetVisualShopItem(container->stockId()));
}

void StockPresenter::OnShopItemSelected(const Piece& piece) {
  // Other furniture can raise this event too, so the check comes before a presenter is created.
  if (ShowcaseOf(piece)) NewPresenter<StockContainerPresenter>()->ShowShowcaseWindow(piece->data());
}

}  // namespace inventory_gui
