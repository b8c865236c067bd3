/*
 * Turns the data of an item into the look of its catalogue card. The base class holds what the
 * cards share, and each SetModel calls its helpers before it sets the picture and the notification
 * pattern. Locking switches the whole price row off, while the price methods only switch its
 * parts, so the price can be filled in whether or not the card is locked. Furniture cards add a
 * limit, a stock count and an information row that depends on the kind.
 */
#include "gui/shop/catalogue/Cards.h"

#include "core/commands/badges/NotificationHelper.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/shop/items/ShopItemData.h"
#include "game/shop/walls/IShopSurfaceKitsModel.h"
#include "game/shop/walls/WallItemWrapper.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"
#include "gui/shop/catalogue/CardLines.h"
#include "gui/shop/catalogue/RequirementWidgets.h"
#include "gui/widgets/Grayscaler.h"
#include "libs/logging/CustomLog.h"

namespace shop_gui {
namespace {

// Returns null for an unlocked item and also for a locked one without a requirement, which
// SetLocked then treats as unlocked. The pointer leads into the optional, so it is valid only as
// long as the item's data.
const Requirement* If(bool isLocked, const std::optional<Requirement>& requirement) {
  return isLocked && requirement ? &*requirement : nullptr;
}

// These kinds show prestige as their benefit and have no level row.
bool IsOrnament(ShopItemType type) {
  using enum ShopItemType;
  return type == decor || type == exterior || type == carpet || type == interactive;
}

}  // namespace

// ---- CatalogueCard

void CatalogueCard::OnCreated() { _button->AddClickListener(this, onSelectionButtonClicked); }

Transform& CatalogueCard::ButtonTransform() const { return _button->transform(); }

void CatalogueCard::SetLocked(const Requirement* requirement, ButtonLockReasons reason) {
  // A card can be filled repeatedly, so the widget and the locks of the previous call go first.
  // Otherwise an old requirement would stay on the card beside the new one.
  if (_reqWidget) std::exchange(_reqWidget, nullptr)->Close();
  _button->ClearLocks();
  _grayscaler->SetGrayscaleMode(requirement);
  _resourceLineAnchor->SetActive(!requirement);
  _gridPrice->object().SetActive(!requirement);
  if (!requirement) return;
  _button->SetLock(reason, true, *requirement);
  _reqWidget = ShopBuilderWidgetsHelper::LoadRequirementWidget(*requirement, _unlockedGridLineAnchor);
}

void CatalogueCard::SetSpecial(bool isSpecial) {
  _headerImage->SetSprite(isSpecial ? _specialHeader : _standartHeader);
  _buttonEffect->SetActive(isSpecial);
}

void CatalogueCard::SetName(std::string name, bool isFaded) {
  _name->SetText(std::move(name));
  _name->SetColor(_name->color().WithAlpha(isFaded ? 0.7f : 1));
}

void CatalogueCard::ShowOwnership(bool isApplied, bool isBought, const PriceContainer* price) {
  // Being in use wins over being owned, and the price is left for items that are neither.
  if (isApplied) return _gridPrice->InitEquip();
  if (isBought)
    _gridPrice->InitExist(0);
  else
    _gridPrice->InitPrice(price);
}

// ---- ShopItemView

void ShopItemView::SetModel(const ShopItemData& data) {
  const MapItemTemplate& kind = *data.mapItemTemplate;
  // A maximum of 0 means no limit. With a maximum of 3, the card is capped at a count of 3 but not
  // at 2.
  bool isCapped = data.maxCount() != 0 && data.count >= data.maxCount();
  _id = data.name();
  SetName(Localized(kind.client.title), isCapped || data.canShowLocked);
  SetSpecial(kind.client.unique_type == 1);
  SetLocked(If(data.canShowLocked, data.notPassedRRequirement), ButtonLockReasons::requirement_not_met);
  _backImage->SetSprite(data.stockCount > 0 ? _stockCell : _standartCell);
  ShowCount(data, isCapped);
  ShowInformation(data);

  // Stock is checked before the limit, so a kind that has reached its maximum but has a piece in
  // storage shows the storage text, not the sold-out one.
  if (data.stockCount > 0)
    _gridPrice->InitExist(data.stockCount);
  else if (isCapped)
    _gridPrice->InitSoldOut();
  else
    _gridPrice->InitPrice(FirstPrice(data.price));

  _levelGridTitle->object().SetActive(!isCapped && !IsOrnament(kind.type));
  _levelGridTitle->SetLevel(data.level);
  _levelGridTitle->SetActiveCustomize(kind.type != ShopItemType::bucket);

  _logoGrayscaler->SetGrayscaleMode(isCapped || data.canShowLocked, true);
  _logo->SetColor(_logo->color().WithAlpha(isCapped ? 0.6f : 1));
  // Without level data no icon is loaded, and the picture keeps the sprite it had.
  if (data.levelData()) GUIConstants::LoadMapItemIcon(_logo, data.levelData()->icon_name, {.isPool = true});
  _notification->SetPattern(NotificationHelper::GetNameForMapItem(NameOf(kind.GetUiType()), kind.name));
}

// The capped and the normal text are separate elements, and just one is shown. A count of 2 with a
// maximum of 5 reads "2/5", without a maximum "x2", and a count of 0 without a maximum leaves the
// text empty.
void ShopItemView::ShowCount(const ShopItemData& data, bool isCapped) {
  _cappedIcon->SetActive(isCapped);
  _countCapped->object().SetActive(isCapped);
  _count->object().SetActive(!isCapped);
  (isCapped ? _countCapped : _count)
      ->SetText(data.maxCount() != 0 ? Format("{0}/{1}", data.count, data.maxCount())
                : data.count > 0     ? Format("x{0}", data.count)
                                     : "");
}

// Shows at most one of three rows. A short description wins over the goods of a showcase, and
// those win over the benefit from the level data.
void ShopItemView::ShowInformation(const ShopItemData& data) {
  const MapItemTemplate& kind = *data.mapItemTemplate;
  const MapItemLevel* level = data.levelData();
  bool isDescribed = !kind.client.short_description.empty(), isShowcase = kind.type == ShopItemType::showcase;
  _shortDescriptionText->object().SetActive(isDescribed);
  _gridInventoryLine->object().SetActive(!isDescribed && isShowcase);
  _resourceLine->object().SetActive(!isDescribed && !isShowcase && level);

  if (isDescribed) return _shortDescriptionText->SetText(Localized(kind.client.short_description));
  if (isShowcase) return _gridInventoryLine->SetSubtypes(data.uniqSlotItems);
  if (!level) return;
  if (IsOrnament(kind.type)) return _resourceLine->InitPrestige(level->prestige);
  if (kind.type == ShopItemType::chest) return _resourceLine->InitCapacity(level->item_capacity);
  if (kind.type == ShopItemType::bucket)
    return _resourceLine->InitResource(kind.resource_name, level->resource_capacity);
  // The row was switched on above because level data exists, but this kind has no benefit to put
  // in it, so it is hidden again and the case is logged.
  _resourceLine->object().SetActive(false);
  CustomLog::LogError(Format("unexpected data type: {0}", kind.type));
}

// ---- SurfaceItemView

void SurfaceItemView::SetModel(const SurfaceItemData& data) {
  const SurfaceKitTemplate& kit = *data.surfaceKitTemplate;
  SetName(Localized(kit.client.title), data.isLocked);
  SetSpecial(kit.client.unique_type == 1);
  SetLocked(If(data.isLocked, data.notPassedRequirement), ButtonLockReasons::none);
  // A kit that gives no prestige hides the row instead of showing a 0.
  _resourceLine->object().SetActive(kit.prestige > 0);
  if (kit.prestige > 0) _resourceLine->InitPrestige(kit.prestige);
  ShowOwnership(data.currentApplied, data.isBuyed, FirstPrice(kit.upgrade_price));
  GUIConstants::LoadSurfaceItemIcon(_logo, kit.name, {.isPool = true});
  _notification->SetPattern(NotificationHelper::GetNameForSurfaceItem(NameOf(kit.type), kit.name));
}

// The id serves as the name, without localisation, and also selects the icon. SetLocked and
// SetSpecial aren't called, so the lock and the header stay as they were when the card was
// created.
void WallItemView::SetModel(const WallItemData& data) {
  SetName(data.id(), false);
  ShowOwnership(data.currentApplied, data.isBuyed, FirstPrice(data.wallItemTemplate->upgrade_price));
  GOUtils::LoadAddressableIcon(_logo, GUIConstants::WALLITEM_SPRITE_PATH, data.id(), {.isPool = true});
  _notification->SetPattern(NotificationHelper::GetNameForWallItem(NameOf(data.type()), data.id()));
}

}  // namespace shop_gui
