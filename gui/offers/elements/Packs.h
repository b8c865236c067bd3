#pragma once

#include "gui/offers/elements/BaseOfferElement.h"

namespace offers_gui {

// Shows how many gems a promotion adds, for example "+50". Hidden without a promotion.
class PromoBonusWidget final : public UIElement {
 public:
  void SetPromotionData(const RKOfferItem& offer);

 private:
  AUTHORED(Text, _promoBonusText);
};

// Sells gems or another reward for money.
class HardOffer final : public BaseOfferElement {
 public:
  void Init(const BasePackMetaType& meta, const ProductWrapper& product, OfferAction onClick);

 private:
  void ShowAmount(const BasePackMetaType& meta, const RKOfferItem& offer);

  AUTHORED(Text, _hardPack);
  AUTHORED(Text, _price);
  AUTHORED(Image, _icon);
  AUTHORED(Image, _rewardIcon);
  AUTHORED(Image, _labelHot);
  AUTHORED(SceneObject, _labelBonusRoot);
  AUTHORED(Text, _labelBonusText);
  AUTHORED(Image, _labelBonusIcon);
  AUTHORED(PromoBonusWidget, _promoBonusWidget);
  AUTHORED(ButtonProxy, _buyButton);
};

// Gives gems for watching a video. Subscribers to `ads_premium` get them without it.
class AdvOffer final : public BaseOfferElement {
 public:
  void Init(const ProductWrapper& product, OfferAction onClick);

 private:
  AUTHORED(Text, _hardCount);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(Image, _icon);
  AUTHORED(Image, _rewardIcon);
  AUTHORED(SceneObject, _adsPriceContainer);
  AUTHORED(SceneObject, _skipPriceContainer);
  AUTHORED(Text, _skipAmountText);
  AUTHORED(PromoBonusWidget, _promoBonusWidget);
};

// Sells something for the guild's coins.
class GuildOffer final : public BaseOfferElement {
 public:
  void Init(const GuildPackMetaType& meta, const ProductWrapper& product, OfferAction onClick);

 private:
  AUTHORED(Image, _icon);
  AUTHORED(Text, _itemCount);
  AUTHORED(Image, _priceIcon);
  AUTHORED(Text, _priceText);
  AUTHORED(ButtonProxy, _buyButton);
};

}  // namespace offers_gui
