/*
 * Fills the larger special offer elements: a pack with separate gems, a pack with a reward grid,
 * and a pair of offers that can swap places. Each sets its title, lets a countdown follow the
 * offer's ident and passes the click action to a child that does the selling. Sizes and positions
 * depend on children that are filled first, so the order of the steps in the Init methods matters.
 */
#include "gui/offers/elements/SpecialOffers.h"

#include "core/commands/badges/NotificationHelper.h"
#include "core/container/LazyInjection.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "gui/common/notifications/INotificationManager.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/offers/parts/DoubleOffer.h"
#include "gui/offers/parts/OfferCountdown.h"
#include "gui/offers/parts/SpecialOfferDiscountBuyButton.h"
#include "gui/offers/slots/OfferElementsConstructor.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace offers_gui {

bool HasSpecialOfferBadge(const std::string& ident) {
  return LazyInjection<INotificationManager>()->HasNotification(
      NotificationHelper::GetNameForSpecialOffer(ident));
}

// ---- LootBoxPackOffer

void LootBoxPackOffer::InitCurrentOffer(const SpecialOfferMetaType& meta, const ProductWrapper& product,
                                        OfferAction onClick) {
  _title->SetText(Localized(meta.title));
  InitRewards(meta, product);
  _countdown->FollowOffer(product.ident());
  _countdown->PlayClock();
  _buyButton->Init(product, false, std::move(onClick));
}

void LootBoxPackOffer::InitRewards(const SpecialOfferMetaType& meta, const ProductWrapper& product) {
  // A view of the meta's slots, so dropping the gems below copies nothing and leaves the meta
  // unchanged.
  std::span<const RewardSlot> rewards = meta.rewards_slots;
  // Only the first slot is tested. Gems further back stay among the ordinary rewards.
  bool hasGems = !rewards.empty() && rewards[0].reward_item == "hard";
  _hardSlotRoot->SetActive(hasGems);
  if (hasGems) {
    _hardCount->SetText(rewards[0].count);
    rewards = rewards.subspan(1);
  }
  // For gems and two other rewards, two slots are filled here. Slots left over from the authored
  // list or from a longer offer are hidden by the loop and not filled.
  MakeAsMany(_rewardsSlots, rewards.size());
  for (size_t i = 0; i < _rewardsSlots.size(); ++i) {
    SetShown(_rewardsSlots[i], i < rewards.size());
    if (i >= rewards.size()) continue;
    _rewardsSlots[i]->Init(rewards[i], OfferElementsConstructor::CalculateCompensation(&product, rewards[i]));
    _rewardsSlots[i]->onClick.Add(this, &LootBoxPackOffer::OnSlotClick);
  }
}

void LootBoxPackOffer::OnSlotClick(CompactOfferRewardSlot& slot) {
  TooltipLibrary::ShowOfferSlotTooltip(slot.GetTooltipTarget(), slot.GetTooltipTargetRewardSlot(),
                                       {&slot.object()});
}

// ---- StarterPackOffer

void StarterPackOffer::Init(const SpecialOfferMetaType& meta, const ProductWrapper& product,
                            OfferAction onClick) {
  _title->SetText(Localized(meta.title));
  _elementsConstructor->Init(meta, nullptr);
  // The constructor must have been initialised by now, since its count decides the picture: 4
  // gives the small one, 3 the big one. Its size is used for the height further down.
  bool isEven = _elementsConstructor->count() % 2 == 0;
  _smallImage->SetActive(isEven);
  _bigImage->SetActive(!isEven);
  // Subscribed before the countdown gets its offer, so that a change of text during FollowOffer is
  // not missed.
  _countdown->onChanged.Add(this, &StarterPackOffer::MakeRoomForTime);
  _countdown->FollowOffer(product.ident());
  _countdown->PlayClock();
  // Without a running countdown the header takes the place meant for it when there is no timer.
  if (!_countdown->object().isActive()) _headerRoot->CopyPlacement(*_headerAnchorWithoutTimer);
  // The element grows with the grid: a top of 200, a grid of 600 and a bottom of 150 give a height
  // of 950.
  rectTransform().SetHeight(_topRoot->height() + _elementsConstructor->size() + _botRoot->height());
  _buyButton->Init(product, true, std::move(onClick));
}

// Moves the countdown to a place with more room if its text is too long. Some languages have long words for
// "hours" and "minutes".
void StarterPackOffer::MakeRoomForTime() {
  // The width is only right after the layout has taken in the new text.
  RebuildLayout(_countdown);
  if (_countdown->rectTransform().width() <= MaxTimerWidth) return;
  // The move is needed once, so listening ends here. A width of exactly 435 stays in place and
  // keeps listening for longer texts.
  _countdown->onChanged.Clear();
  _countdown->object().SetParent(&_timerAnchorLong->object(), Keep::local);
  PlaceTopLeft(_countdown->rectTransform(), {});
}

// ---- DoubleOfferBankSpecialOffer

bool DoubleOfferBankSpecialOffer::isSecondInFront() const {
  // Has the same meaning as Init's last parameter, so a caller can pass it back to keep the same
  // offer in front.
  return !_doubleOfferSwitchWidget->isMainInFront();
}

void DoubleOfferBankSpecialOffer::Init(const ProductWrapper& offer, const OfferAction& onClick,
                                       bool isSecondInFront) {
  if (auto* meta = offer.meta<SpecialOfferMetaTypeBase>()) _title->SetText(Localized(meta->title));
  _countdown->FollowOffer(offer.ident());
  _countdown->PlayClock();
  // If the switch widget can't be set up, the badge and the order of the offers are left as they
  // were.
  if (!_doubleOfferSwitchWidget->Init(offer, onClick)) return;
  if (isSecondInFront) _doubleOfferSwitchWidget->SwapAtOnce();
  // The badge belongs to the first child offer, not to the offer that holds the pair, so there
  // must be at least one child.
  const std::string& main = offer.offerItem().childs.at(0);
  _notificationView->SetPattern(NotificationHelper::GetNameForSpecialOffer(main));
  _hasNotification = HasSpecialOfferBadge(main);
  _doubleOfferSwitchWidget->PlaySelectedOfferBadgeAnimation();
}

}  // namespace offers_gui
