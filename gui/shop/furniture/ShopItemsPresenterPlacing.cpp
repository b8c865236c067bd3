#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/views/ScreenConsumeAnimationCommand.h"
#include "game/data/shop/MapTemplate.h"
#include "game/economy/INotEnoughResourceService.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "game/shop/grid/IMapGeometricService.h"
#include "game/shop/handling/IMapItemsInteractiveService.h"
#include "game/shop/handling/MovingItem.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/IShopItemsManager.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "game/shop/scene/IShopBuilderScreenView.h"
#include "game/shop/scene/VisualMapItem.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/core/GUITriggers.h"
#include "gui/core/IGUIManager.h"
#include "gui/hud/warnings/WarningHelper.h"
#include "gui/localisation/Texts.h"
#include "gui/shop/ShopItemsPresenter.h"
#include "gui/shop/design/ConfirmWindows.h"
#include "gui/shop/furniture/FurniturePanels.h"

namespace shop_gui {
namespace {

constexpr int32_t NudgeRadius = 2;  // tiles by which a piece may give way when it is turned

int32_t AnchorTile(const MapItemWrapper& item, IShopBuilderManager& layout) {
  return MapArithmetic::VectorToTile(item.anchor_position, layout.mapTemplate().size_x);
}

}  // namespace

// ---- a piece in his hand

Ref<ShopItemBuilderWindow> ShopItemsPresenter::LoadShopItemBuilderWindow(const Piece&) {
  return _guiManager->LoadWindow<ShopItemBuilderWindow>();
}

void ShopItemsPresenter::SelectShopItem(const Piece& piece) {
  if (!piece) {
    if (Ref<ShopItemBuilderWindow> builder = _shopItemBuilder) builder->CloseWith({});
    return;
  }
  if (piece->type() != MapItemType::ShopItem) return;
  MapItemWrapperPtr item = piece->data();
  if (Piece other = _shopItemBuilder ? _shopItemBuilder->selectedGO() : nullptr;
      other && other->data()->id != item->id)
    _shopItemBuilder->StartFixed(!CheckPosition(other));

  if (!_shopItemBuilder) OpenBuilder(piece);
  _shopItemBuilder->Init(piece, _items->AnyMapItem(item->id), _items->AnyHiddenMapItem(item->id));
  OnOpenBuildWindow(piece);
  CheckPositionWithVerdict(piece);
  InitPreview(piece);
  _interactiveService->ChangeSelectedItem(piece);
}

void ShopItemsPresenter::OpenBuilder(const Piece& piece) {
  _shopItemBuilder = LoadShopItemBuilderWindow(piece);
  _shopItemBuilder->onFixedShopItem.Add(this, &ShopItemsPresenter::FixShopItem);
  _shopItemBuilder->onRotate.Add(this, &ShopItemsPresenter::Rotate);
  _shopItemBuilder->onClosing.Add(this, &ShopItemsPresenter::OnBuilderClosing);
  _shopItemBuilder->onShow.Add(this, [this] {
    if (_shopItemBuilder && _shopItemBuilder->selectedGO())
      _interactiveService->ChangeSelectedItem(_shopItemBuilder->selectedGO());
  });
  onChangeBuildView.Raise(false);
  _shopItemBuilder->Show();
}

void ShopItemsPresenter::OnBuilderClosing() {
  _shopItemBuilder = nullptr;
  onChangeBuildView.Raise(true);
  if (_previewWindow) return RefreshPreview();
  _interactiveService->ClearSelectedItem();
  OnCloseShopItemBuilder();
}

bool ShopItemsPresenter::Fits(const MapItemWrapperPtr& item, bool withExtension) const {
  MapItemOnGrid onGrid(item);
  if (withExtension) onGrid.size += item->GetSizeExtension().value_or(Vector2());
  return _mapGeometricService->CanAddBusyCells(onGrid);
}

bool ShopItemsPresenter::CheckPosition(const Piece& piece) {
  const MapItemWrapperPtr& item = piece->data();
  bool isFree = Fits(item, true);
  if (!_shopItemBuilder) return isFree;
  _shopItemBuilder->SetPlacementLock(!isFree);
  if (isFree)
    _shopItemBuilder->SetSoftPriceLock(!_items->AnyMapItem(item->id) && !_items->AnyHiddenMapItem(item->id) &&
                                       !ConfirmBuyWindow::IsNeededFor(item->price) &&
                                       !_shopItemsManager->CanBuyShopItem(*item));
  return isFree;
}

void ShopItemsPresenter::CheckPositionWithVerdict(const Piece& piece) {
  if (piece && piece->type() == MapItemType::ShopItem)
    _interactiveService->SetVerdictPositionOnSelected(!CheckPosition(piece));
}

void ShopItemsPresenter::Rotate(const Piece& piece) {
  if (!piece) return;
  piece->ChangeRotationNearMassCenter();
  bool fits = Fits(piece->data(), true) || TryPlaceInNearestCorrectPlace(piece);
  Ref<MovingItem> moving = _shopView->ChangeMapItem(piece->data());
  moving->SetTrial(_interactiveService->trialObject);
  _interactiveService->SoftSelectShopItem(&moving->object());
  CheckPositionWithVerdict(piece);
  if (fits) moving->AnimateRotate();
}

bool ShopItemsPresenter::TryPlaceInNearestCorrectPlace(const Piece& piece) {
  Vector2 anchor = piece->data()->anchor_position;
  for (Vector2 candidate : MapArithmetic::GetCellsInRadius(anchor, NudgeRadius)) {
    piece->ChangeAnchorPosition(candidate);
    if (candidate != anchor && Fits(piece->data())) return true;
  }
  piece->ChangeAnchorPosition(anchor);
  return false;
}

// ---- he is done with it

void ShopItemsPresenter::FixShopItem(const Piece& piece, bool onAdd, bool revertReplace) {
  _shopView->CancelTrial();
  _interactiveService->ClearMovedItem();
  if (!piece) return;
  MapItemWrapperPtr item = piece->data();
  if (revertReplace) {
    if (HasMoved(*item) || !_items->AnyActiveMapItem(item->id)) return RevertLastChanges(piece);
    return piece->object().Get<MovingItem>()->RevertAnimState();
  }
  if (_items->AnyMapItem(item->id)) return onAdd ? SendExistDataToModel(piece) : MoveToStock(piece);
  if (onAdd) return SendNotExistItemOnModel(piece);
  item->upgInProgress() ? Warn(WarningCode::upgrade_already_run) : _shopView->DeleteShopItem(item->id);
}

bool ShopItemsPresenter::HasMoved(const MapItemWrapper& item) const {
  return item.IsPlacementChange(AnchorTile(item, *_shopBuilderManager), item.mapPosition.rotation);
}

void ShopItemsPresenter::SendMove(const MapItemWrapper& item) {
  _shopItemsManager->MoveShopItem(item.id, AnchorTile(item, *_shopBuilderManager), item.mapPosition.rotation);
}

void ShopItemsPresenter::SendExistDataToModel(const Piece& piece) {
  MapItemWrapperPtr item = piece->data();
  if (!Fits(item)) return RevertLastChanges(piece);
  if (_items->AnyHiddenMapItem(item->id)) {
    ShowPrestige(*item, 1);
    _shopView->DeleteShopItem(item->id);
    return void(_shopItemsManager->AddShopItem(item));
  }
  if (!HasMoved(*item)) return;
  SendMove(*item);
  if (item->GetSizeExtension()) TryUpgradeMapItem(item);
}

void ShopItemsPresenter::SendNotExistItemOnModel(const Piece& piece) {
  MapItemWrapperPtr item = piece->data();
  if (!Fits(item)) return RevertLastChanges(piece);
  if (!ConfirmBuyWindow::IsNeededFor(item->price)) return Buy(piece);
  Ref<ConfirmBuyWindow> confirm = _guiManager->LoadWindow<ConfirmBuyWindow>();
  confirm->Init(ConfirmBuyWindow::ConfirmBuyType::furniture, item->template_().client.title,
                item->currentLvlTemplate().icon_name, item->price);
  confirm->onClosing.Add(this, [this, piece] {
    if (piece && _shopItemBuilder) OnTrialStateChanged(piece->object().Get<MovingItem>(), true);
  });
  confirm->OnBuyClick.Add(this, [this, piece] {
    if (piece) Buy(piece);
  });
  confirm->Show();
}

// Unless it is bought, it stays in his hand.
void ShopItemsPresenter::Buy(const Piece& piece) {
  MapItemWrapperPtr item = piece->data();
  const PriceContainer* price = FirstPrice(item->price);
  auto unmet = LazyInjection<player::IRequirementService>()->FirstFailing(item->currentLvlTemplate().reqs);
  if (unmet || !_shopItemsManager->CanBuyShopItem(*item)) {
    OnTrialStateChanged(piece->object().Get<MovingItem>(), true);
    return unmet ? _commandDispatcher->DispatchCommand(WarningHelper::GetWarningByRequirement(*unmet))
                 : _notEnoughService->NotEnoughResource(*price, true);
  }
  if (!_shopItemsManager->AddShopItem(item))
    return OnTrialStateChanged(piece->object().Get<MovingItem>(), true);

  if (price && !price->IsFree())
    _commandDispatcher->DispatchCommand(
        ScreenConsumeAnimationCommand{.wPosition = piece->transform().position(),
                                      .icon = price->item,
                                      .iconPath = std::string(GUIConstants::RESOURCE_SPRITE_PATH),
                                      .count = -price->count});
  ShowPrestige(*item, 1);
  _shopView->CancelTrial();
  _interactiveService->ClearMovedItem();
  _shopView->DeleteShopItem(item->id);
  if (Ref<ShopItemBuilderWindow> builder = _shopItemBuilder)
    builder->CloseWith({.withAnimation = false, .useCloseImpl = false});
}

void ShopItemsPresenter::MoveToStock(const Piece& piece) {
  MapItemWrapperPtr item = piece->data();
  if (_items->AnyHiddenMapItem(item->id)) return _shopView->DeleteShopItem(item->id);
  auto alike = std::ssize(_items->GetActiveMapItemByTag(NameOf(item->template_().type)));
  bool isNeeded = item->minLimit() > 0 && alike <= item->minLimit() && !piece->fromStock;
  if (isNeeded || item->upgInProgress()) {
    Warn(isNeeded ? WarningCode::furniture_min_limit_reached : WarningCode::upgrade_already_run);
    return _interactiveService->ClearSelectedItem();
  }
  ResourceType type = item->template_().resourceType;
  int64_t held = item->currentLvlTemplate().resource_capacity;
  int64_t lost = std::min(held, _resources->GetResourceValue(type) + held - _limits->GetResourceLimit(type));
  if (lost <= 0 || !_limits->isResourceLimited(type)) return Store(item);
  GUIUtils::ShowTwoButtonsPopup(
      {.title = Localized("gui/window/store_bin/title"),
       .message = Localized("gui/window/store_bin/description", TextValueFormatter::FormatNumerical(lost)),
       .okButton = Localized("gui/window/design/store"),
       .cancelButton = Localized("gui/general/button/cancel"),
       .onOk = {this, [this, item] { Store(item); }}});
}

void ShopItemsPresenter::Store(const MapItemWrapperPtr& item) {
  ShowPrestige(*item, -1);
  _shopItemsManager->RemoveShopItem(item->id);
  _shopView->DeleteShopItem(item->id);
}

void ShopItemsPresenter::RevertLastChanges(const Piece& piece) {
  if (!piece) return;
  MapItemWrapperPtr item = piece->data();
  if (!_items->AnyActiveMapItem(item->id)) return _shopView->DeleteShopItem(item->id);
  piece->ResetLastPosition();
  if (item->GetSizeExtension()) _shopView->ChangeMapItem(item)->SetCanNotUpgrade(!Fits(item, true));
  _shopView->RevertMapItem(item);
}

void ShopItemsPresenter::ShowPrestige(const MapItemWrapper& item, int32_t direction) {
  int32_t prestige = item.currentLvlTemplate().prestige;
  if (prestige == 0) return;
  _commandDispatcher->DispatchCommand(ScreenConsumeAnimationCommand{
      .wPosition = TryGetGlobalPositionElement(item.id).value_or(Vector3()) + Vector3::Up(),
      .icon = "prestige",
      .iconPath = std::string(GUIConstants::RESOURCE_SPRITE_PATH),
      .count = direction * prestige,
      .delay = GUIConstants::settings().customAnimationSettings.changePrestigeAnimationWidgetDelay});
}

}  // namespace shop_gui
