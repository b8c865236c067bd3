/*
 * Lets the player place, turn, buy, move and store furniture. SelectShopItem opens or reuses the
 * build panel, which holds the current piece for held(), and the panel's events lead to Apply,
 * Cancel and Rotate. When the panel closes, OnBuilderClosing passes the piece to LetGo, which
 * deletes it if it is on trial, and otherwise sends its move or puts it back. After a purchase,
 * _isPaid stays set until OnPurchaseEnded closes the panel.
 */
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

constexpr int32_t NudgeRadius = 2;  // how far a rotated piece may be moved so that it fits, in tiles

int32_t AnchorTile(const MapItemWrapper& item, IShopBuilderManager& layout) {
  return MapArithmetic::VectorToTile(item.anchor_position, layout.mapTemplate().size_x);
}

// Returns whether the piece isn't in the shop yet, because it is new or comes from the storage.
bool IsOnTrial(const Ref<VisualMapItem>& piece) { return piece->object().Get<MovingItem>()->isTrial(); }

}  // namespace

// ---- placing a piece

Ref<ShopItemBuilderWindow> ShopItemsPresenter::LoadShopItemBuilderWindow(const Piece&) {
  return _guiManager->LoadWindow<ShopItemBuilderWindow>();
}

ShopItemsPresenter::Piece ShopItemsPresenter::held() const {
  return _shopItemBuilder ? _shopItemBuilder->selectedGO() : nullptr;
}

void ShopItemsPresenter::SelectShopItem(const Piece& piece) {
  if (!piece) {
    if (Ref<ShopItemBuilderWindow> builder = _shopItemBuilder) builder->Close();
    return;
  }
  if (piece->type() != MapItemType::ShopItem) return;
  // An open panel is reused, so OnBuilderClosing doesn't run for the previous piece. It must be
  // let go here, before Init replaces it and held() no longer returns it.
  if (Piece other = held(); other && other != piece) LetGo(other);
  if (!_shopItemBuilder) OpenBuilder(piece);
  const std::string& id = piece->data()->id;
  _shopItemBuilder->Init(piece, _items->AnyMapItem(id), _items->AnyHiddenMapItem(id));
  OnOpenBuildWindow(piece);
  CheckPositionWithVerdict(piece);
  InitPreview(piece);
}

void ShopItemsPresenter::OpenBuilder(const Piece& piece) {
  _shopItemBuilder = LoadShopItemBuilderWindow(piece);
  _shopItemBuilder->onApply.Add(this, &ShopItemsPresenter::Apply);
  _shopItemBuilder->onCancel.Add(this, &ShopItemsPresenter::Cancel);
  _shopItemBuilder->onRotate.Add(this, &ShopItemsPresenter::Rotate);
  _shopItemBuilder->onClosing.Add(this, &ShopItemsPresenter::OnBuilderClosing);
  // The panel is shown before SelectShopItem calls Init, so held() may still be null here.
  _shopItemBuilder->onShow.Add(this, [this] {
    if (Piece piece = held()) _interactiveService->ChangeSelectedItem(piece);
  });
  onChangeBuildView.Raise(false);
  _shopItemBuilder->Show();
}

// The extension is added only to the local grid entry. A 2x1 piece with an extension of 1x0 is
// tested as 3x1 if withExtension is set, and otherwise as 2x1.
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
  // The price lock keeps its state while the piece doesn't fit. If it fits, the lock is set only
  // for a piece that must be bought, needs no confirmation and is refused by CanBuyShopItem.
  if (isFree)
    _shopItemBuilder->SetSoftPriceLock(!_items->AnyMapItem(item->id) &&
                                       !ConfirmBuyWindow::IsNeededFor(item->price) &&
                                       !_shopItemsManager->CanBuyShopItem(*item));
  return isFree;
}

void ShopItemsPresenter::CheckPositionWithVerdict(const Piece& piece) {
  // The verdict is inverted: true marks a position where the piece doesn't fit.
  if (piece && piece->type() == MapItemType::ShopItem)
    _interactiveService->SetVerdictPositionOnSelected(!CheckPosition(piece));
}

void ShopItemsPresenter::Rotate() {
  Piece piece = held();
  if (!piece) return;
  piece->ChangeRotationNearMassCenter();
  // Another place is searched for only if the turned piece doesn't fit where it is. This comes
  // before ChangeMapItem so that the view gets the final anchor.
  bool fits = Fits(piece->data(), true) || TryPlaceInNearestCorrectPlace(piece);
  Ref<MovingItem> moving = _shopView->ChangeMapItem(piece->data());
  CheckPositionWithVerdict(piece);
  if (fits) moving->AnimateRotate();
}

bool ShopItemsPresenter::TryPlaceInNearestCorrectPlace(const Piece& piece) {
  Vector2 anchor = piece->data()->anchor_position;
  for (Vector2 candidate : MapArithmetic::GetCellsInRadius(anchor, NudgeRadius)) {
    // Fits reads the position from the piece's own data, so the piece is really moved to each
    // candidate. The first one that fits, in the order of GetCellsInRadius, ends the search.
    piece->ChangeAnchorPosition(candidate);
    if (candidate != anchor && Fits(piece->data())) return true;
  }
  piece->ChangeAnchorPosition(anchor);
  return false;
}

// ---- the end of placing

void ShopItemsPresenter::Apply() {
  Piece piece = held();
  if (!piece) return;
  MapItemWrapperPtr item = piece->data();
  if (!IsOnTrial(piece)) return _shopItemBuilder->Close();
  if (!Fits(item)) return CheckPositionWithVerdict(piece);
  if (!_items->AnyMapItem(item->id)) return AskToBuy(*item);
  // ShowPrestige looks up the piece's position by its id, so it comes before Close: closing leads
  // to LetGo, which deletes a trial piece from the scene.
  ShowPrestige(*item, 1);
  _shopItemBuilder->Close();
  _shopItemsManager->AddShopItem(item);
}

void ShopItemsPresenter::Cancel() {
  // A piece that is already in the shop is put back before the panel closes. Otherwise LetGo could
  // find it moved and send the new position.
  if (Piece piece = held(); piece && !IsOnTrial(piece)) RevertLastChanges(piece);
  if (Ref<ShopItemBuilderWindow> builder = _shopItemBuilder) builder->CloseAtOnce();
}

void ShopItemsPresenter::OnBuilderClosing() {
  // held() reads the panel, so the piece must be fetched before the panel is cleared.
  Piece piece = held();
  _shopItemBuilder = nullptr;
  // Undoes the SetActive(false) in Buy and resets the flag in the same step.
  if (std::exchange(_isPaid, false)) _interactiveService->SetActive(true);
  _interactiveService->ClearMovedItem();
  if (piece) LetGo(piece);
  onChangeBuildView.Raise(true);
  if (_previewWindow) return RefreshPreview();
  _interactiveService->ClearSelectedItem();
  OnCloseShopItemBuilder();
}

// Called when the player deselects a piece. If it was already in the shop, it stays at its new position or,
// if it doesn't fit, returns to the old one. A new piece is removed from the scene.
void ShopItemsPresenter::LetGo(const Piece& piece) {
  MapItemWrapperPtr item = piece->data();
  // The order of these tests matters: a trial piece has no old place to return to, and an unmoved
  // one needs no command, only its animation state reset.
  if (IsOnTrial(piece)) return _shopView->DeleteShopItem(item->id);
  if (!HasMoved(*item)) return piece->object().Get<MovingItem>()->RevertAnimState();
  if (!Fits(item)) return RevertLastChanges(piece);
  SendMove(*item);
  if (item->GetSizeExtension()) TryUpgradeMapItem(item);
}

bool ShopItemsPresenter::HasMoved(const MapItemWrapper& item) const {
  return item.IsPlacementChange(AnchorTile(item, *_shopBuilderManager), item.mapPosition.rotation);
}

void ShopItemsPresenter::SendMove(const MapItemWrapper& item) {
  _shopItemsManager->MoveShopItem(item.id, AnchorTile(item, *_shopBuilderManager), item.mapPosition.rotation);
}

void ShopItemsPresenter::AskToBuy(const MapItemWrapper& item) {
  if (!ConfirmBuyWindow::IsNeededFor(item.price)) return Buy();
  Ref<ConfirmBuyWindow> confirm = _guiManager->LoadWindow<ConfirmBuyWindow>();
  confirm->Init(ConfirmBuyWindow::ConfirmBuyType::furniture, item.template_().client.title,
                item.currentLvlTemplate().icon_name, item.price);
  confirm->OnBuyClick.Add(this, &ShopItemsPresenter::Buy);
  confirm->Show();
}

// After the payment, the piece and the panel stay until the server has answered.
void ShopItemsPresenter::Buy() {
  Piece piece = held();
  if (!piece) return;
  MapItemWrapperPtr item = piece->data();
  const PriceContainer* price = FirstPrice(item->price);
  // Requirements are tested before resources, so a player who lacks both sees the warning about
  // the requirement.
  if (auto unmet =
          LazyInjection<player::IRequirementService>()->FirstFailing(item->currentLvlTemplate().reqs))
    return _commandDispatcher->DispatchCommand(WarningHelper::GetWarningByRequirement(*unmet));
  if (!_shopItemsManager->CanBuyShopItem(*item)) return _notEnoughService->NotEnoughResource(*price, true);
  // The flag lets OnPurchaseEnded recognise the purchase later. If AddShopItem returns false, the
  // panel keeps its buttons and the player can go on.
  _isPaid = _shopItemsManager->AddShopItem(item);
  if (!_isPaid) return;
  _shopItemBuilder->HideButtons();
  _interactiveService->SetActive(false);
  if (price && !price->IsFree())
    _commandDispatcher->DispatchCommand(
        ScreenConsumeAnimationCommand{.wPosition = piece->transform().position(),
                                      .icon = price->item,
                                      .iconPath = std::string(GUIConstants::RESOURCE_SPRITE_PATH),
                                      .count = -price->count});
  ShowPrestige(*item, 1);
}

// Called when the server has accepted or refused any purchase. For furniture, `key` is the piece's id.
void ShopItemsPresenter::OnPurchaseEnded(const std::string& key) {
  // Other purchases are reported here too, so the panel closes only if its own piece was paid for
  // and has this id.
  if (Piece piece = held(); _isPaid && piece && piece->data()->id == key) _shopItemBuilder->CloseAtOnce();
}

void ShopItemsPresenter::MoveToStock(const Piece& piece) {
  MapItemWrapperPtr item = piece->data();
  auto alike = std::ssize(_items->GetActiveMapItemByTag(NameOf(item->template_().type)));
  // With a minimum of 2, a piece can be stored while 3 of its type are active, but not while there
  // are only 2. A minimum of 0 blocks nothing.
  bool isNeeded = item->minLimit() > 0 && alike <= item->minLimit();
  if (isNeeded || item->upgInProgress()) {
    Warn(isNeeded ? WarningCode::furniture_min_limit_reached : WarningCode::upgrade_already_run);
    return _interactiveService->ClearSelectedItem();
  }
  ResourceType type = item->template_().resourceType;
  int64_t held = item->currentLvlTemplate().resource_capacity;
  // The part of the stock that no longer fits once the limit has dropped by the piece's capacity,
  // and at most that capacity. With a stock of 450, a limit of 500 and a capacity of 100, 450 +
  // 100 - 500 = 50 are lost. With a stock of 380 the result is -20, and the piece is stored
  // without a question.
  int64_t lost = std::min(held, _resources->GetResourceValue(type) + held - _limits->GetResourceLimit(type));
  if (lost <= 0 || !_limits->isResourceLimited(type)) return Store(item);
  GUIUtils::ShowTwoButtonsPopup({.title = Localized("tooltip/reward_overlimit/title"),
                                 .message = Localized("tooltip/reward_overlimit/description"),
                                 .okButton = Localized("gui/general/button/accept"),
                                 .cancelButton = Localized("gui/general/button/cancel"),
                                 .onOk = {this, [this, item] { Store(item); }}});
}

void ShopItemsPresenter::Store(const MapItemWrapperPtr& item) {
  // Comes before the deletion, because it looks up the piece's position.
  ShowPrestige(*item, -1);
  _shopItemsManager->RemoveShopItem(item->id);
  _shopView->DeleteShopItem(item->id);
}

void ShopItemsPresenter::RevertLastChanges(const Piece& piece) {
  if (!piece) return;
  MapItemWrapperPtr item = piece->data();
  piece->ResetLastPosition();
  if (item->GetSizeExtension()) _shopView->ChangeMapItem(item)->SetCanNotUpgrade(!Fits(item, true));
  _shopView->RevertMapItem(item);
}

void ShopItemsPresenter::ShowPrestige(const MapItemWrapper& item, int32_t direction) {
  // The direction is 1 for a piece that is added and -1 for one that is stored, so storing a piece
  // with a prestige of 5 shows -5.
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
