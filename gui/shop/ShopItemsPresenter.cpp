#include "gui/shop/ShopItemsPresenter.h"

#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/scene/IShopBuilderScreenView.h"

namespace shop_gui {

ShopItemsPresenter::ShopItemsPresenter(IIoC& ioc, IMapItemManager& items, player::IResourceService& resources,
                                       player::IResourceLimitService& limits,
                                       Ref<IShopBuilderScreenView> view)
    : _items(items), _resources(resources), _limits(limits), _shopView(view), _drawing(ioc, view) {
  items.onInitMapItems.Add(this, &ShopItemsPresenter::InitMapItems);
  for (auto* changed : {&items.onAddMapItem, &items.onMoveMapItem, &items.onUpgradeMapItemVisualStart})
    changed->Add(this, &ShopItemsPresenter::ShowItem);
  items.onUpdateMapItem.Add(this, &ShopItemsPresenter::OnUpgradeChanged);
  items.onDeleteMapItem.Add(this, &ShopItemsPresenter::HideItem);
  view->onCheckResource.Add(this, &ShopItemsPresenter::CheckResource);
  resources.OnChangeResource.Add(this, &ShopItemsPresenter::OnResourceChanged);
  limits.OnResourceLimitChange.Add(this, &ShopItemsPresenter::OnResourceChanged);
}

void ShopItemsPresenter::ShowAll() {
  std::vector<MapItemWrapperPtr> standing;
  for (const MapItemOnGridPtr& item : _items.GetActiveShopItems())
    if (!item->cells.empty()) standing.push_back(item->wrapper);
  InitMapItems(standing);
}

void ShopItemsPresenter::InitMapItems(const std::vector<MapItemWrapperPtr>& items) {
  _drawing.InitMapItems(items);
  for (const MapItemWrapperPtr& item : items) CheckResource(item->template_().resourceType);
}

void ShopItemsPresenter::ShowItem(const MapItemWrapperPtr& item) {
  if (!item->isHidden()) _shopView->ChangeVisualMapItem(item);
}

void ShopItemsPresenter::HideItem(const MapItemWrapperPtr& item) { _shopView->DeleteShopItem(item->id); }

void ShopItemsPresenter::CheckResource(ResourceType type) {
  if (type != ResourceType::defaultValue)
    _shopView->UpdateResource(type, _resources.GetResourceValue(type), _limits.GetResourceLimit(type));
}

}  // namespace shop_gui
