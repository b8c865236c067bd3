/*
 * Fills a trade card: its background, tier, item name, stock and price. SetView has to come first,
 * because it stores whether the customer sells, and the stock's colour and the icons and colours
 * of a changed price depend on that. The price methods choose an icon and a colour and pass both
 * to ShowPrice. The price's text is set by the owner through price(), and
 * UpdatePriceBackgroundSize then rebuilds the layout around it.
 */
#include "gui/controls/panels/ProductCardContainerView.h"

#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"

namespace gui {

// The window may have set the colour behind the price before the card is shown for the first time.
void ProductCardContainerView::Created() {
  if (!_hasPriceGround) ResetPriceBackground();
}

void ProductCardContainerView::SetView(bool isSeller, bool isGambler) {
  _isSeller = isSeller;
  _cardBack->SetColor(isSeller ? _sellerColor : _buyerColor);
  _gamblerRootView->SetActive(isGambler);
}

void ProductCardContainerView::SetVip(bool isVip) {
  if (_vipIndicator) _vipIndicator->SetActive(isVip);
}

// Sets both the sprite and its tint in either case, so that a card used again keeps nothing from
// the item before.
void ProductCardContainerView::SetTierBackColor(bool isUpgradable) {
  _tierBackground->SetSprite(isUpgradable ? _tierUpgradableSprite : _tierNormalSprite);
  _tierBackground->SetColor(isUpgradable ? Color::White() : _tierNormalColor);
}

// ---- name and stock

void ProductCardContainerView::SetItemName(const std::string& name) {
  // Stores the new name and compares the old one in a single step. Before the first call the cache
  // holds no value, so even an empty name gets through.
  if (std::exchange(_cachedName, name) == name) return;
  RectTransform& rect = _itemName->rectTransform();
  // Must be read before the width is changed below. Each new name starts from this size, or it
  // would inherit the narrower box of the last one.
  if (!_defaultTextContainerSize) _defaultTextContainerSize = rect.size();
  rect.SetSize(*_defaultTextContainerSize);
  _itemName->SetFontSize(_itemNameDefaultFontSize);
  _itemName->SetText(name);
  // The height of one line in the default font, used as the measure for both checks below.
  float oneLineHeight = _itemName->MeasureText("1").y;
  if (_itemName->preferredHeight() <= oneLineHeight) return;

  // A name that fits into one line in the smaller font is broken, or it would touch the card's edges.
  _itemName->SetFontSize(_itemNameReducedFontSize);
  // If lines were as high as their font size, one line would now be 42, below 48, and the box is
  // made 1% too narrow for it. Two lines would be 84 and keep the full width.
  if (_itemName->preferredHeight() < oneLineHeight) rect.SetWidth(0.99f * _itemName->preferredWidth());
}

void ProductCardContainerView::SetItemNameColor(const Color& color) { _itemName->SetColor(color); }

void ProductCardContainerView::SetItemInventoryCount(int32_t inventoryCount, int32_t transactionCount) {
  const TransactionButtonTextColors& colors = GUIConstants::settings().transactionButtonTextColors;
  // Warns only when the customer buys more than there is: stock 2 for a sale of 3 is negative.
  // When he sells, the stock is no limit.
  _inventoryCount->SetColor(!_isSeller && inventoryCount < transactionCount ? colors.negative
                                                                            : colors.normal);
  _inventoryCount->SetText(std::to_string(inventoryCount));
  _inventoryCount->rectTransform().SetWidth(_inventoryCount->preferredWidth());
}

void ProductCardContainerView::SetInventoryCountVisibilityState(bool isVisible) {
  _inventoryCount->object().SetActive(isVisible);
}

// ---- the price

void ProductCardContainerView::SetPriceUpIconAndBackColor() {
  // A higher price is good for a customer who sells and bad for one who buys, so the colours swap
  // along with the icons.
  if (_isSeller)
    ShowPrice(_sellerPriceUpRef, _positivePrice);
  else
    ShowPrice(_priceUpRef, _negativePrice);
}

void ProductCardContainerView::SetPriceDownIconAndBackColor() {
  if (_isSeller)
    ShowPrice(_sellerPriceDownRef, _negativePrice);
  else
    ShowPrice(_priceDownRef, _positivePrice);
}

void ProductCardContainerView::SetNormalPriceIconAndBackColor(bool isVip) {
  ShowPrice(_normalPriceRef, isVip ? _vipPrice : _normalPrice);
}

void ProductCardContainerView::SetGamblerPriceIconAndBackColor() {
  ShowPrice(_gamblerPriceDownRef, _normalPrice);
}

void ProductCardContainerView::SetQuestGiverPriceIcon(bool isSoftIcon, const std::string& championId) {
  ShowPrice(isSoftIcon ? _normalPriceRef : GUIConstants::LoadRankExpIcon.Address(championId), _normalPrice);
}

void ProductCardContainerView::ResetPriceBackground() { _priceBackGround->SetColor(_normalPrice); }

void ProductCardContainerView::UpdatePriceBackgroundSize() { RebuildLayout(_priceBackGround); }

void ProductCardContainerView::ShowPrice(const std::string& icon, const Color& ground) {
  // Tells Created to keep this colour if it runs after the price was set.
  _hasPriceGround = true;
  GOUtils::LoadAddressableIcon(_priceIcon, icon);
  _priceBackGround->SetColor(ground);
}

}  // namespace gui
