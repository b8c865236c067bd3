#pragma once

#include "gui/offers/elements/BaseOfferElement.h"

namespace gui {
class NotificationView;
}

namespace offers_gui {

class CompactOfferRewardSlot;
class DoubleOfferSwitchWidget;
class OfferCountdown;
class OfferElementsConstructor;
class SpecialOfferDiscountBuyButton;

// Sells several rewards together. If the first reward is gems, it is shown apart from the others.
class LootBoxPackOffer final : public BaseOfferElement {
 public:
  void InitCurrentOffer(const SpecialOfferMetaType& meta, const ProductWrapper& product, OfferAction onClick);

 private:
  void InitRewards(const SpecialOfferMetaType& meta, const ProductWrapper& product);
  void OnSlotClick(CompactOfferRewardSlot& slot);

  AUTHORED(Text, _title);
  AUTHORED(OfferCountdown, _countdown);
  AUTHORED(SpecialOfferDiscountBuyButton, _buyButton);
  AUTHORED_LIST(CompactOfferRewardSlot, _rewardsSlots, 2);
  AUTHORED(SceneObject, _hardSlotRoot);
  AUTHORED(Text, _hardCount);
};

// Shows a special offer with all its rewards in a grid. The element is taller if there are more rewards.
class StarterPackOffer final : public BaseOfferElement {
 public:
  static constexpr float MaxTimerWidth = 435;
  void Init(const SpecialOfferMetaType& meta, const ProductWrapper& product, OfferAction onClick);

 private:
  void MakeRoomForTime();

  AUTHORED(Text, _title);
  AUTHORED(RectTransform, _headerRoot);
  AUTHORED(RectTransform, _headerAnchorWithoutTimer);
  AUTHORED(OfferCountdown, _countdown);
  AUTHORED(RectTransform, _timerAnchorLong);
  AUTHORED(SpecialOfferDiscountBuyButton, _buyButton);
  AUTHORED(SceneObject, _smallImage);
  AUTHORED(SceneObject, _bigImage);  // shown in the grid's upper left cell if the number of rewards is odd
  AUTHORED(OfferElementsConstructor, _elementsConstructor);
  AUTHORED(RectTransform, _topRoot);
  AUTHORED(RectTransform, _botRoot);
};

class DoubleOfferBankSpecialOffer final : public BaseOfferElement {
 public:
  void Init(const ProductWrapper& offer, const OfferAction& onClick, bool isSecondInFront);
  bool isSecondInFront() const;
  bool hasNotification() const { return _hasNotification; }

 private:
  AUTHORED(Text, _title);
  AUTHORED(NotificationView, _notificationView);
  AUTHORED(OfferCountdown, _countdown);
  AUTHORED(DoubleOfferSwitchWidget, _doubleOfferSwitchWidget);
  bool _hasNotification = false;
};

// Whether the special offer has a badge. The badge disappears when the player has seen the offer.
bool HasSpecialOfferBadge(const std::string& ident);

}  // namespace offers_gui
