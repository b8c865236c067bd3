#pragma once

#include <optional>

#include "engine/ui/Sprite.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace gui {

// The card of an item that is traded at the shop's counter. The trade window fills the card. The card's
// template is "GUI/Controls/ProductCard".
class ProductCardContainerView final : public UIElement {
 public:
  // `isSeller`: the customer wants to sell. `isGambler`: he buys items at a fixed price.
  void SetView(bool isSeller, bool isGambler);
  void SetVip(bool isVip);
  void SetTierBackColor(bool isUpgradable);

  // ---- name and stock
  void SetItemName(const std::string& name);
  void SetItemNameColor(const Color& color);
  void SetItemInventoryCount(int32_t inventoryCount, int32_t transactionCount);
  void SetInventoryCountVisibilityState(bool isVisible);

  // ---- the price. The colour behind it shows whether a change is good for the customer.
  const Ref<Text>& price() const { return _price; }
  void SetPriceUpIconAndBackColor();
  void SetPriceDownIconAndBackColor();
  void SetNormalPriceIconAndBackColor(bool isVip);
  void SetGamblerPriceIconAndBackColor();
  void SetQuestGiverPriceIcon(bool isSoftIcon, const std::string& championId);
  void ResetPriceBackground();
  void UpdatePriceBackgroundSize();

 private:
  void Created() override;
  void ShowPrice(const std::string& icon, const Color& ground);

  AUTHORED(Image, _priceIcon);
  AUTHORED(Text, _price);
  AUTHORED(Text, _itemName);
  AUTHORED(Image, _priceBackGround);
  AUTHORED(Text, _inventoryCount);
  AUTHORED(SceneObject, _gamblerRootView);
  OPTIONAL(SceneObject, _vipIndicator);
  AUTHORED(Image, _cardBack);
  AUTHORED(Image, _tierBackground);

  // The icons beside the price.
  SETTING(std::string, _normalPriceRef);
  SETTING(std::string, _priceUpRef);
  SETTING(std::string, _priceDownRef);
  SETTING(std::string, _sellerPriceUpRef);
  SETTING(std::string, _sellerPriceDownRef);
  SETTING(std::string, _gamblerPriceDownRef);

  SETTING(Color, _normalPrice);
  SETTING(Color, _negativePrice);
  SETTING(Color, _positivePrice);
  SETTING(Color, _vipPrice);
  SETTING(Color, _sellerColor);
  SETTING(Color, _buyerColor);
  SETTING(Ref<Sprite>, _tierNormalSprite);
  SETTING(Ref<Sprite>, _tierUpgradableSprite);
  SETTING(Color, _tierNormalColor);
  SETTING(float, _itemNameDefaultFontSize, 48);
  SETTING(float, _itemNameReducedFontSize, 42);  // for a name that is too long for one line

  std::optional<Vector2> _defaultTextContainerSize;
  std::optional<std::string> _cachedName;
  bool _isSeller = false, _hasPriceGround = false;
};

}  // namespace gui
