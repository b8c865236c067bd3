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

// An offer of several rewards. If the first one is gems, it has its own place.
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

// A special offer with all its rewards in a grid. Its height depends on the number of rewards.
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
  AUTHORED(SceneObject, _bigImage);  // fills the free cell if the number of rewards is odd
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

// Whether the special offer still has its badge, because the player hasn't seen the offer yet.
bool HasSpecialOfferBadge(const std::string& ident);

}  // namespace offers_gui
