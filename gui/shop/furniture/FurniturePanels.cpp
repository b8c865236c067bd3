/*
 * Runs the two panels for a piece of furniture: one for placing it, and one for looking at a
 * placed piece and acting on it. Each Init remembers the piece and shows only the buttons that
 * suit its type and state. In the preview, most taps go through Tell, which adds the remembered
 * piece to the event, and RefreshUpgradeStatus can update the upgrade marks without a full Init.
 */
#include "gui/shop/furniture/FurniturePanels.h"

#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/scene/VisualMapItem.h"
#include "gui/common/locks/UnlockableFeatureComponents.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "gui/widgets/timers/FurnitureButtons.h"

namespace shop_gui {
namespace {

bool IsCounter(ShopItemType type) {
  return type == ShopItemType::counter || type == ShopItemType::outpost_counter;
}
// Relies on the order of ShopItemType: the types up to `bucket` have levels. Counters come as an
// extra case.
bool ShowsLevel(ShopItemType type) { return type <= ShopItemType::bucket || IsCounter(type); }

}  // namespace

// ---- ShopItemBuilderWindow

void ShopItemBuilderWindow::OnCreated() {
  _apply->AddClickListener(this, onApply);
  _rotateItem->AddClickListener(this, onRotate);
  _cancel->AddClickListener(this, onCancel);
}

void ShopItemBuilderWindow::Init(Piece mapItem, bool isOwned, bool isStored) {
  const MapItemWrapper& item = *mapItem->data();
  _selectedGO = mapItem;
  _ident = item.ident();
  // A piece that can't be moved can be neither applied nor rotated here.
  _apply->object().SetActive(mapItem->movable());
  _rotateItem->object().SetActive(mapItem->movable());
  _cancelUnlock->SetFeature(isStored ? FeatureType::map_item_cancel_placement : FeatureType::unknown);
  // Unlike the preview, this panel shows no level for counters that come after `bucket` in the
  // enum.
  SetTitle(item.template_().client.title,
           item.template_().type <= ShopItemType::bucket ? std::optional(item.currentLvl()) : std::nullopt);
  // A piece that the player already owns costs nothing to place, so null hides the price.
  SetPrice(isOwned ? nullptr : FirstPrice(item.price));
}

void ShopItemBuilderWindow::SetSoftPriceLock(bool active) {
  _apply->SetLock(ButtonLockReasons::not_enough_soft_lock, active);
}

void ShopItemBuilderWindow::SetPlacementLock(bool active) {
  _apply->SetLock(ButtonLockReasons::upgrade_not_fit_lock, active);
}

void ShopItemBuilderWindow::HideButtons() {
  for (const Ref<ButtonProxy>& button : {_apply, _rotateItem, _cancel}) button->object().SetActive(false);
}

// ---- ShopItemPreviewWindow

void ShopItemPreviewWindow::OnCreated() {
  _content->AddClickListener(this, [this] { Tell(onOpenContent); });
  _moveItem->AddClickListener(this, [this] { Tell(onMove); });
  _upgradeItem->AddClickListener(this, [this] { Tell(onUpgrade); });
  _refillBucket->AddClickListener(this, [this] { Tell(onRefill); });
  // This event carries no piece, so it doesn't go through Tell.
  _storage->AddClickListener(this, onOpenStorage);
  _toStokeItem->AddClickListener(this, [this] {
    Tell(onStoke);
    CloseAtOnce();
  });
  _cancel->AddClickListener(this, &DesignPanel::CloseAtOnce);
}

void ShopItemPreviewWindow::Tell(const Event<const Piece&>& event) const {
  // Without a selected piece the tap has no effect.
  if (Piece piece = _selectedGO) event.Raise(piece);
}

void ShopItemPreviewWindow::Init(Piece mapItem, const Ref<inventory::IStockService>& stockService,
                                 bool canUpgradeBySoft) {
  // A piece without data leaves the panel as it was.
  if (!mapItem || !mapItem->data()) return;
  const MapItemWrapperPtr& item = mapItem->data();
  ShopItemType type = item->template_().type;
  _selectedGO = mapItem;
  // Stores the new id and compares the old one with it. Going from piece 7 to piece 8 gives true,
  // and a refresh of piece 8 gives false.
  bool isAnother = std::exchange(_id, item->id) != item->id;

  SetTitle(item->template_().client.title,
           ShowsLevel(type) ? std::optional(item->currentLvl()) : std::nullopt);
  _toStokeItem->object().SetActive(!IsCounter(type));
  _moveItem->object().SetActive(mapItem->movable());
  _content->object().SetActive(type == ShopItemType::showcase);
  _storage->object().SetActive(type == ShopItemType::chest);
  _refillBucket->object().SetActive(type == ShopItemType::bucket);
  // Only the container that matches the type is filled. The others may still hold the data of an
  // earlier piece.
  if (type == ShopItemType::showcase) _showcaseContainer->InitShowcase(item, stockService);
  if (type == ShopItemType::chest) _chestContainer->InitChest(*item);
  if (type == ShopItemType::bucket) _bucketViewContainer->InitBucket(*item);
  RefreshUpgradeStatus(canUpgradeBySoft);

  // A refresh of the same piece stops here, so the animation doesn't start again. For another
  // piece it is set up last, when the code above has decided which elements are active.
  if (!isAnother) return;
  _animationWidget->SetAllElements();
  _animationWidget->UnUseNotActiveElements();
  _animationWidget->Init();
}

// Uses the selected piece without a check, so Init must have accepted a piece that still exists.
void ShopItemPreviewWindow::RefreshUpgradeStatus(bool canUpgradeBySoft) {
  const MapItemWrapperPtr& item = _selectedGO->data();
  _upgradeItem->object().SetActive(item->nextLvlTemplate());
  if (item->nextLvlTemplate()) _upgradeItemView->Init(item);
  // Having enough coins isn't sufficient: the type must show levels, and no upgrade may be running
  // or waiting to be completed. While one is running, the progress mark is shown instead.
  bool isAvailable = canUpgradeBySoft && ShowsLevel(item->template_().type) && !item->upgComplete() &&
                     !item->upgInProgress();
  _lvlUpAvailable->SetActive(isAvailable);
  _levelUpNotification->SetActive(isAvailable);
  _lvlUpProgress->SetActive(item->upgInProgress());
  _lvlUpComplete->SetActive(item->upgComplete());
}

}  // namespace shop_gui
