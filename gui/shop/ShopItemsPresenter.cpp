/*
 * Mirrors the shop's furniture in the scene and runs the window of the selected piece and the
 * catalogue. Changes arrive as events from the item manager, are applied to the view, and are then
 * passed on through this class's own events. Clicks arrive from the interactive service and open
 * or refill a single preview window. The preview and the placing of a piece share the selection,
 * so closing the preview leaves the selection alone while a piece is being placed. The catalogue
 * ends in a trial piece, which is handed to the interactive service as the new selection.
 */
#include "gui/shop/ShopItemsPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/settings/ILocalUserSettings.h"
#include "engine/scene/SceneObject.h"
#include "game/economy/INotEnoughResourceService.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/inventory/stock/IStockService.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/grid/IMapGeometricService.h"
#include "game/shop/handling/IMapItemsInteractiveService.h"
#include "game/shop/handling/MovingItem.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/IShopItemsManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "game/shop/scene/IShopBuilderScreenView.h"
#include "game/shop/scene/VisualMapItem.h"
#include "gui/core/GUITriggers.h"
#include "gui/core/IGUIManager.h"
#include "gui/shop/catalogue/Cards.h"
#include "gui/shop/catalogue/CatalogueWindows.h"
#include "gui/shop/furniture/FurniturePanels.h"
#include "gui/widgets/lists/Carousel.h"
#include "gui/widgets/timers/RefillTimerWindow.h"
#include "libs/logging/CustomLog.h"

namespace shop_gui {

ShopItemsPresenter::ShopItemsPresenter(IIoC& ioc, Ref<IShopBuilderScreenView> view,
                                       Ref<IMapItemsInteractiveService> interactiveService)
    : _items(ioc),
      _interactiveService(interactiveService),
      _shopBuilderManager(ioc),
      _shopItemsManager(ioc),
      _mapGeometricService(ioc),
      _stockService(ioc),
      _shopView(view) {
  _items->onInitMapItems.Add(this, &ShopItemsPresenter::InitMapItems);
  _items->onAddMapItem.Add(this, &ShopItemsPresenter::OnAddMapItem);
  _items->onMoveMapItem.Add(this, &ShopItemsPresenter::OnMoveMapItem);
  _items->onDeleteMapItem.Add(this, &ShopItemsPresenter::OnDeleteMapItem);
  _items->onUpgradeMapItemComplete.Add(this, &ShopItemsPresenter::OnUpgradeMapItemComplete);
  _items->onUpdateMapItem.Add(this, &ShopItemsPresenter::OnUpdateMapItem);
  interactiveService->onSelectedShopItem.Add(this, &ShopItemsPresenter::SelectShopItem);
  interactiveService->onClickShopItem.Add(this, &ShopItemsPresenter::ClickShopItem);
  interactiveService->onEndPrecessSelect.Add(this, &ShopItemsPresenter::CheckPositionWithVerdict);
  view->onOpenUpgradeMapItem.Add(this, &ShopItemsPresenter::OpenUpgradeMapItemWindow);
  view->onCheckResource.Add(this, &ShopItemsPresenter::CheckResource);
  _resources->OnChangeResource.Add(this, &ShopItemsPresenter::OnResourceChanged);
  _limits->OnResourceLimitChange.Add(this, &ShopItemsPresenter::OnResourceChanged);
  _purchases->onEnded.Add(this, &ShopItemsPresenter::OnPurchaseEnded);
}

// Defaulted here and not in the header, because destroying _cards needs the complete Carousel
// type, which the header only declares.
ShopItemsPresenter::~ShopItemsPresenter() = default;

void ShopItemsPresenter::Dispose() {
  ClosePreviewWindow();
  Cancel();
  // Needed although the preview was closed above: OnPreviewClosing doesn't clear the selection if
  // a piece was still being placed at that moment.
  _interactiveService->ClearSelectedItem();
  _interactiveService->ClearMovedItem();
}

void ShopItemsPresenter::Warn(WarningCode code) {
  _commandDispatcher->DispatchCommand(ShowWarningTrigger::Of(code));
}

std::optional<Vector3> ShopItemsPresenter::TryGetGlobalPositionElement(const std::string& id) const {
  Piece piece = _shopView->GetVisualShopItem(id);
  return piece ? std::optional(piece->transform().position()) : std::nullopt;
}

// ---- the furniture in the scene

void ShopItemsPresenter::ShowAll() {
  std::vector<MapItemWrapperPtr> standing;
  // A piece that occupies no cells isn't standing on the grid, so it gets no object in the scene.
  for (const MapItemOnGridPtr& item : _items->GetActiveShopItems())
    if (!item->cells.empty()) standing.push_back(item->wrapper);
  InitMapItems(standing);
}

void ShopItemsPresenter::InitMapItems(const std::vector<MapItemWrapperPtr>& items) {
  Cancel();  // because the piece that the player is placing may be removed now
  _shopView->SyncVisualMapItems(items);
  // Each piece has its own CatchAndLog, so that one that fails is logged under its template name
  // and the others still appear.
  for (const MapItemWrapperPtr& item : items)
    CatchAndLog(item->templateName().c_str(), [&] {
      Piece piece = _shopView->ChangeVisualMapItem(item);
      OnInitItem(piece);
      onMapItemFixed.Raise(piece);
      CheckResource(item->template_().resourceType);
    });
}

void ShopItemsPresenter::OnAddMapItem(const MapItemWrapperPtr& item) {
  // The builder window is used without a check, so _isPaid may be true only while that window is
  // open.
  if (_isPaid) _shopItemBuilder->CloseAtOnce();  // `item` replaces the piece that the player was placing
  Piece piece = _shopView->ChangeVisualMapItem(item);
  _interactiveService->AnimateFixed(piece);
  onMapItemFixed.Raise(piece);
}

void ShopItemsPresenter::OnMoveMapItem(const MapItemWrapperPtr& item) {
  Piece piece = _shopView->ChangeVisualMapItem(item);
  piece->ResetLastPosition();  // from now on the piece rotates around its new position
  onMapItemFixed.Raise(piece);
}

void ShopItemsPresenter::OnDeleteMapItem(const MapItemWrapperPtr& item) {
  // Raised before the view deletes the piece, so that listeners can still use it, for example to
  // read its position.
  if (Piece piece = _shopView->GetVisualShopItem(item->id)) onMapItemDeleted.Raise(piece);
  _shopView->DeleteShopItem(item->id);
  ClosePreviewWindow();
}

void ShopItemsPresenter::OnUpdateMapItem(const MapItemWrapperPtr& item, bool isInstantUpdate) {
  // For a hidden piece the preview isn't refreshed either, whereas OnUpgradeMapItemComplete
  // refreshes it in both cases.
  if (item->isHidden()) return;
  _shopView->ChangeMapItem(item);
  if (isInstantUpdate) OpenUpgradeMapItemWindow(item);
  RefreshPreview();
}

void ShopItemsPresenter::OnUpgradeMapItemComplete(const MapItemWrapperPtr& item) {
  if (!item->isHidden()) onMapItemUpgraded.Raise(_shopView->ChangeVisualMapItem(item));
  RefreshPreview();
}

void ShopItemsPresenter::CheckResource(ResourceType type) {
  if (type != ResourceType::defaultValue)
    _shopView->UpdateResource(type, _resources->GetResourceValue(type), _limits->GetResourceLimit(type));
}

void ShopItemsPresenter::OnResourceChanged(ResourceType type, int64_t) {
  // The amount and the limit are read afresh and the event's number is ignored, which lets one
  // handler serve both events. The held piece is checked again although it hasn't moved, because
  // CheckPosition also updates the button that places it.
  CheckResource(type);
  if (Piece piece = held()) CheckPosition(piece);
}

// ---- the selected piece

Ref<ShopItemPreviewWindow> ShopItemsPresenter::LoadShopItemPreviewWindow(const Piece&) {
  return _guiManager->LoadWindow<ShopItemPreviewWindow>();
}

void ShopItemsPresenter::ClickShopItem(const Piece& piece) {
  if (_guiManager->WindowInStack("ProfileWindow")) return;
  if (!piece) return ClosePreviewWindow();
  // The handlers are added only when the window is created. A click on another piece refills the
  // same window, so no handler is added twice. OnPreviewClosing resets the reference, and the next
  // click loads a new window.
  if (!_previewWindow) {
    _previewWindow = LoadShopItemPreviewWindow(piece);
    _previewWindow->onOpenContent.Add(this, [this](const Piece& it) { onMapItemOpenContainer.Raise(it); });
    _previewWindow->onMove.Add(this, [this](const Piece& it) { onMoveShopItem.Raise(it); });
    _previewWindow->onOpenStorage.Add(this, [this] { onOpenInventory.Raise(); });
    _previewWindow->onUpgrade.Add(this, [this](const Piece& it) { TryUpgradeMapItem(it->data()); });
    _previewWindow->onStoke.Add(this, &ShopItemsPresenter::MoveToStock);
    _previewWindow->onRefill.Add(this, &ShopItemsPresenter::Refill);
    _previewWindow->onClosing.Add(this, &ShopItemsPresenter::OnPreviewClosing);
  }
  InitPreview(piece);
  // While a piece is being placed, the preview is filled but not shown.
  if (!_shopItemBuilder) _previewWindow->Show();
}

void ShopItemsPresenter::InitPreview(const Piece& piece) {
  if (!_previewWindow || !piece) return;
  _previewWindow->Init(piece, _stockService.instance(), _items->CanUpgradeBySoft(piece->data()));
  OnOpenPreviewWindow(piece);
}

// Updates the window of the selected piece of furniture.
void ShopItemsPresenter::RefreshPreview() {
  // The piece is looked up by its id, so the window gets the object that is in the scene now, even
  // if an update has replaced it. Unlike InitPreview, this doesn't call OnOpenPreviewWindow, as
  // the selection is still the same.
  Piece piece = _previewWindow ? _shopView->GetVisualShopItem(_previewWindow->selectedId()) : nullptr;
  if (!piece) return;
  _previewWindow->Init(piece, _stockService.instance(), _items->CanUpgradeBySoft(piece->data()));
  _interactiveService->ChangeSelectedItem(piece);
}

void ShopItemsPresenter::ClosePreviewWindow() {
  // The local reference keeps the window alive during the call, because OnPreviewClosing sets
  // _previewWindow to none meanwhile.
  if (Ref<ShopItemPreviewWindow> window = _previewWindow) window->CloseAtOnce();
}

void ShopItemsPresenter::OnPreviewClosing() {
  _previewWindow = nullptr;
  if (!_shopItemBuilder) _interactiveService->ClearSelectedItem();
  OnClosePreviewWindow();
}

void ShopItemsPresenter::Refill(const Piece& piece) {
  const MapItemTemplate& kind = piece->data()->template_();
  if (kind.type != ShopItemType::bucket)
    return CustomLog::LogError(Format("unexpected map item type: {0}", kind.type));
  if (!_limits->isResourceLimited(kind.resourceType))
    return CustomLog::LogError(Format("resource must be limited: {0}", kind.resourceType));
  Ref<RefillTimerWindow> window = _guiManager->LoadWindow<RefillTimerWindow>();
  // The window gets the whole limit, not the missing part: with a limit of 50 and 20 in stock, it
  // is still given 50.
  window->Init(PriceContainer::FromResource(_limits->GetResourceLimit(kind.resourceType), kind.resourceType));
  window->Show();
}

// ---- the catalogue

Ref<ShopItemsWindow> ShopItemsPresenter::LoadShowItemsWindow() {
  return _guiManager->LoadWindow<ShopItemsWindow>();
}

ShopItemType ShopItemsPresenter::ShopItemTypeFirstOpen() const {
  // A saved tab that can't be parsed falls back to defaultShopItemType, which outposts can
  // override.
  return ParseEnum<ShopItemType>(LazyInjection<ILocalUserSettings>()->furnitureSaveTab.value())
      .value_or(defaultShopItemType());
}

void ShopItemsPresenter::OpenShopItemsList(std::optional<ShopItemType> type) {
  _shopItemsWindow = LoadShowItemsWindow();
  _cards = std::make_unique<Carousel<ShopItemData, ShopItemView>>();
  _cards->Init(_shopItemsWindow->carouselView);
  _cards->On(&CatalogueCard::onSelectionButtonClicked, {this, &ShopItemsPresenter::AddMapItem});
  _shopItemsWindow->onSelectType.Add(this, &ShopItemsPresenter::SelectShopItemType);
  // The list and the onSelectType handler have to be ready by now, because SelectShopItemType puts
  // its entries into _cards.
  _shopItemsWindow->InitTypeSelector(type ? *type : ShopItemTypeFirstOpen(), _shopItemsManager->TabTypes());
  _shopItemsWindow->Show();
  // Added after Show, so that an onShow raised during the first opening isn't treated as a
  // reopening.
  _shopItemsWindow->onShow.Add(_shopItemsWindow.get(), &CatalogueWindow::OnReopen);
}

void ShopItemsPresenter::SelectShopItemType(ShopItemType type) {
  std::vector<ShopItemData> entries = _shopItemsManager->GetDictShopItems();
  std::erase_if(entries,
                [&](const ShopItemData& entry) { return entry.mapItemTemplate->GetUiType() != type; });
  _cards->Show(std::move(entries), type);
}

void ShopItemsPresenter::AddMapItem(const ShopItemData& entry) {
  // A maximum of 0 means no limit. With a maximum of 3, the third piece can still be added, and
  // the fourth is refused.
  if (entry.maxCount() > 0 && entry.count >= entry.maxCount())
    return _notEnoughService->FurnitureLimitReached(true);
  int32_t room = entry.mapItemTemplate->map_item_limit_amount;
  // The new piece may fill the limit exactly. With a limit of 20 and 18 used, a piece that takes 2
  // is accepted (20 < 20 is false), and one that takes 3 is refused (20 < 21). Pieces that take 0
  // skip this check.
  if (room > 0 && _shopBuilderManager->currentMapItemLimit() < _items->GetLimitsShopItems() + room)
    return _notEnoughService->ShopItemsLimitReached(true);

  Ref<scene::CameraManager> camera = scene::CameraManager::instance();
  Vector3 center = camera->centerCameraTransform();
  // The search starts from the middle of the camera's view, using only x and z because the grid is
  // flat.
  MapPosition zone = _mapGeometricService->GetFreeZone(entry, {center.x, center.z});
  MapItemWrapperPtr item =
      _shopItemsManager->GenerateNewMapItem(*entry.mapItemTemplate, zone.gridPosition, zone.rotation);
  camera->MoveToPoint(item->mapPosition.visualPosition() + _shopView->position());
  _shopItemsWindow->Close();
  // Nothing has been paid at this point: the piece is only a trial object in the view.
  _interactiveService->SelectItem(_shopView->CreateTrialMapItem(item));
}

}  // namespace shop_gui
