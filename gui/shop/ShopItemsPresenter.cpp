#include "gui/shop/ShopItemsPresenter.h"

#include "core/commands/NotOpenYet.h"
#include "engine/scene/SceneObject.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "game/shop/handling/IMapItemsInteractiveService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/scene/IShopBuilderScreenView.h"
#include "game/shop/scene/VisualMapItem.h"

namespace shop_gui {

ShopItemsPresenter::ShopItemsPresenter(Ref<IMapItemManager> items, player::IResourceService& resources,
                                       player::IResourceLimitService& limits,
                                       Ref<IShopBuilderScreenView> view,
                                       Ref<IMapItemsInteractiveService> interactiveService)
    : _items(items),
      _resources(resources),
      _limits(limits),
      _shopView(view),
      _interactiveService(interactiveService) {
  items->onInitMapItems.Add(this, &ShopItemsPresenter::InitMapItems);
  items->onAddMapItem.Add(this, &ShopItemsPresenter::OnAddMapItem);
  items->onMoveMapItem.Add(this, &ShopItemsPresenter::OnMoveMapItem);
  items->onDeleteMapItem.Add(this, &ShopItemsPresenter::OnDeleteMapItem);
  items->onUpgradeMapItemComplete.Add(this, &ShopItemsPresenter::OnUpgradeMapItemComplete);
  items->onUpdateMapItem.Add(this, &ShopItemsPresenter::OnUpdateMapItem);
  interactiveService->onClickShopItem.Add(this, &ShopItemsPresenter::ClickShopItem);
  view->onCheckResource.Add(this, &ShopItemsPresenter::CheckResource);
  resources.OnChangeResource.Add(this, &ShopItemsPresenter::OnResourceChanged);
  limits.OnResourceLimitChange.Add(this, &ShopItemsPresenter::OnResourceChanged);
}

void ShopItemsPresenter::Dispose() {
  _interactiveService->ClearSelectedItem();
  _interactiveService->ClearMovedItem();
}

std::optional<Vector3> ShopItemsPresenter::TryGetGlobalPositionElement(const std::string& id) const {
  Piece piece = _shopView->GetVisualShopItem(id);
  return piece ? std::optional(piece->transform().position()) : std::nullopt;
}

// ---- as the registry has it

void ShopItemsPresenter::ShowAll() {
  std::vector<MapItemWrapperPtr> standing;
  for (const MapItemOnGridPtr& item : _items->GetActiveShopItems())
    if (!item->cells.empty()) standing.push_back(item->wrapper);
  InitMapItems(standing);
}

void ShopItemsPresenter::InitMapItems(const std::vector<MapItemWrapperPtr>& items) {
  _shopView->SyncVisualMapItems(items);
  for (const MapItemWrapperPtr& item : items) {
    Piece piece = _shopView->ChangeVisualMapItem(item);
    OnInitItem(piece);
    onMapItemFixed.Raise(piece);
    CheckResource(item->template_().resourceType);
  }
}

void ShopItemsPresenter::OnAddMapItem(const MapItemWrapperPtr& item) {
  Piece piece = _shopView->ChangeVisualMapItem(item);
  _interactiveService->AnimateFixed(piece);
  onMapItemFixed.Raise(piece);
}

void ShopItemsPresenter::OnMoveMapItem(const MapItemWrapperPtr& item) {
  onMapItemFixed.Raise(_shopView->ChangeVisualMapItem(item));
}

void ShopItemsPresenter::OnDeleteMapItem(const MapItemWrapperPtr& item) {
  if (Piece piece = _shopView->GetVisualShopItem(item->id)) onMapItemDeleted.Raise(piece);
  _shopView->DeleteShopItem(item->id);
}

// An upgrade also runs out, and is applied, in storage.
void ShopItemsPresenter::OnUpdateMapItem(const MapItemWrapperPtr& item, bool) {
  if (!item->isHidden()) _shopView->ChangeMapItem(item);
}

void ShopItemsPresenter::OnUpgradeMapItemComplete(const MapItemWrapperPtr& item) {
  if (!item->isHidden()) onMapItemUpgraded.Raise(_shopView->ChangeVisualMapItem(item));
}

void ShopItemsPresenter::CheckResource(ResourceType type) {
  if (type != ResourceType::defaultValue)
    _shopView->UpdateResource(type, _resources.GetResourceValue(type), _limits.GetResourceLimit(type));
}

// ---- in the player's hand

void ShopItemsPresenter::ClickShopItem(const Piece&) {
  NotOpenYet("furniture");
  _interactiveService->ClearSelectedItem();
}

}  // namespace shop_gui
