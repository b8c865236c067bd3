#pragma once

#include "game/goals/ITutorialElementsWrapper.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"
#include "gui/inventory/cells/InventoryItemView.h"
#include "gui/widgets/lists/Carousel.h"

namespace customers {
class Visitor;
}
namespace inventory {
class IStockService;
}

namespace shop_gui {

// The card of a good that the player can suggest to a buyer. Highlighted if a showcase raises the price.
class CustomerOfferItemView final : public inventory_gui::InventoryItemView {
 public:
  void SetVip(bool isVip);

 private:
  AUTHORED(SceneObject, _vipTopGroup);
  AUTHORED(SceneObject, _priceVipGroup);
  OPTIONAL(SceneObject, _priceDefaultGroup);
};

class CustomerOfferWindow final : public GUIDialog, public goals::ITutorialElementsWrapper {
 public:
  AUTHORED(ScrollRectCarouselView, carouselView);

  TopBarMode uiTopBarMode() const override {
    return TopBarMode::soft | TopBarMode::energy | TopBarMode::playerLevel;
  }
  Elements GetElements() const override;
};

// Lets the player suggest another good to a buyer. The cards show the price, and the energy that this costs.
class CustomerOfferPresenter final : public Presenter {
 public:
  using Stack = inventory::IInventoryManager::Stack;
  explicit CustomerOfferPresenter(inventory::IStockService& stockService) : _stockService(stockService) {}

  Event<const std::shared_ptr<inventory::InventoryItem>&> onSelectInventoryItem;
  void ShowWindow(std::vector<Stack> data, std::shared_ptr<customers::Visitor> customer);

 private:
  struct Offer {
    Stack stack;
    double priceMod = 1;  // the highest price modifier among the showcases that contain the good
  };
  void InitInventoryItemCell(CustomerOfferItemView& view, const Offer& offer);
  void InventoryItemClick(const Offer& offer);

  inventory::IStockService& _stockService;
  std::shared_ptr<customers::Visitor> _customer;
  Ref<CustomerOfferWindow> _window;
  Carousel<Offer, CustomerOfferItemView> _offers;
};

}  // namespace shop_gui
