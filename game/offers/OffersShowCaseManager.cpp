/*
 * Builds what a bank tab shows by joining its layout with the offers and ads that are available
 * now. GetOffersData returns a cached tab or calls Build, which fills each slot through
 * GetSlotSortedOffers and lets GetOverrideTargetGroup move owned items to the bottom. Events from
 * payments, subscriptions, the battle pass and ads drop the cache and raise offersChanged.
 */
#include "game/offers/OffersShowCaseManager.h"

#include <algorithm>

#include "game/ads/IAdManager.h"
#include "game/offers/IOffersShowCaseLayoutManager.h"
#include "game/payments/IPaymentManager.h"
#include "game/payments/ISubscriptionManager.h"
#include "game/payments/ProductWrapper.h"
#include "game/rewards/IBattlePassManager.h"
#include "libs/logging/CustomLog.h"

namespace offers {

namespace {
constexpr int32_t BottomGap = 20;
}  // namespace

OffersShowCaseManager::OffersShowCaseManager(IOffersShowCaseLayoutManager& layoutManager,
                                             payments::IPaymentManager& paymentManager,
                                             ads::IAdManager& adManager,
                                             payments::ISubscriptionManager& subscriptionManager,
                                             rewards::IBattlePassManager& battlePassManager)
    : _layoutManager(layoutManager),
      _paymentManager(paymentManager),
      _adManager(adManager),
      _subscriptionManager(subscriptionManager),
      _battlePassManager(battlePassManager) {
  constexpr auto persistent = TavrekEventListenerStrategy::Persistent;
  // Takes any arguments, so that one lambda fits events with different signatures.
  auto invalidate = [this](auto&&...) { Invalidate(); };
  paymentManager.onOfferBought.AddListener(this, invalidate, persistent);
  paymentManager.onPaymentProductReceived.AddListener(this, invalidate, persistent);
  paymentManager.onOfferActivated.AddListener(this, &OffersShowCaseManager::OnOffersChanged, persistent);
  paymentManager.onOfferDeactivated.AddListener(this, &OffersShowCaseManager::OnOffersChanged, persistent);
  subscriptionManager.subscriptionUpdated.AddListener(this, invalidate, persistent);
  // Between two seasons of the battle pass, `pass` is null. The offers stay as they are.
  auto onPass = [this](const rewards::BattlePassPtr& pass) {
    if (pass) Invalidate();
  };
  battlePassManager.battlePassChanged.AddListener(this, onPass, persistent);
  adManager.onShowAdSucceed.Add(this, invalidate);
  adManager.onRewardedVideoStatusChanged.Add(this, invalidate);
}

// The cache is cleared first, so a listener that calls GetOffersData during the event gets newly
// built data.
void OffersShowCaseManager::Invalidate() {
  Clear();
  offersChanged.Raise();
}

void OffersShowCaseManager::OnOffersChanged(const std::string&) {
  _subscriptionManager.TryShowAdPremiumNotification();
  Invalidate();
}

bool OffersShowCaseManager::canWatchAd() const { return _adManager.IsAdAvailable(AdActionType::home_screen); }

std::shared_ptr<const OffersShowCaseData> OffersShowCaseManager::GetOffersData(
    const std::string& layoutType) {
  bool canWatch = canWatchAd();
  // The exchange stands first so that it runs on every call and the stored flag is never stale. If
  // it was false and an ad can be watched now, the tab is rebuilt even though no event came. Only
  // one tab is cached, so switching between two tabs builds each time.
  if (std::exchange(_cashedAdRewardAbility, canWatch) != canWatch || !_cashedData ||
      _cashedData->ident != layoutType)
    _cashedData = std::make_shared<OffersShowCaseData>(Build(layoutType));
  return _cashedData;
}

OffersShowCaseData OffersShowCaseManager::Build(const std::string& layoutType) {
  OffersShowCaseLayout layout = _layoutManager.GetLayout(layoutType);
  // Stores the requested name, not the layout's own. When an unknown name falls back to the
  // default layout, the next call with that name still matches the cache. The pointer leads into
  // the layout's source, so it outlives the local `layout`.
  OffersShowCaseData data{layoutType, &layout.clientData()};
  // What the player already has, at the bottom. Indexed by CustomGroupType.
  GroupData bottom[] = {{"bp_premium_bought", BottomGap, BottomGap},
                        {"activeSubscribtions", BottomGap, BottomGap}};
  for (const RKOffersShowCaseLayout::Group& group : layout.groups) {
    GroupData shown{group.ident, group.spacing, group.padding};
    bool hasOffers = false;
    // Walks through the elements of the whole tab for each group and picks those that name this
    // group.
    for (const auto& [number, element] : layout.elements()) {
      if (element.group != group.ident) continue;
      OfferData item{&element};
      std::optional<CustomGroupType> below;
      if (element.offerSlotMeta) {
        item.allSlotProducts = GetSlotSortedOffers(element.offerSlotMeta->offer_idents);
        // A slot with nothing to offer leaves no gap. Headers have no offerSlotMeta and skip this
        // block, so they always stay in their own group.
        if (item.allSlotProducts.empty()) continue;
        hasOffers = true;
        // The first product decides for the whole slot, and all its products move together.
        below = GetOverrideTargetGroup(*item.maxPriorityProduct());
      }
      (below ? bottom[size_t(*below)] : shown).offers.push_back(std::move(item));
    }
    std::ranges::sort(shown.offers, {}, [](const OfferData& item) { return item.layout->ident; });
    // A group whose slots all came out empty is left out, even if it has headers.
    if (hasOffers) data.groups.push_back(std::move(shown));
  }
  data.groups.insert(data.groups.end(), std::begin(bottom), std::end(bottom));
  return data;
}

// Returns the offers for one slot. If one of them is an ad that can be watched now, returns only this ad.
std::vector<OfferData::Product> OffersShowCaseManager::GetSlotSortedOffers(
    const std::vector<std::string>& idents) {
  std::vector<OfferData::Product> found;
  for (const std::string& ident : idents) {
    // An ident is looked up as an offer first and as an ad second. One that is neither, or an ad
    // that can't be watched now, is skipped. For the idents A, ad, B with a watchable ad, the loop
    // ends at the ad and the A already found is dropped.
    if (OfferData::Product offer = _paymentManager.GetOffer(ident))
      found.push_back(offer);
    else if (auto video = _adManager.GetAdOffer(ident); video && canWatchAd())
      return {std::make_shared<payments::ProductWrapper>(video)};
  }
  // Equal weights keep the order of the slot's list: A 10, B 30, C 30 becomes B, C, A.
  std::ranges::stable_sort(found, std::greater(),
                           [](const auto& offer) { return offer->clientData().show_weight; });
  return found;
}

// Names the bottom group for an offer the player already has, or nothing if it stays in its own
// group.
std::optional<OffersShowCaseManager::CustomGroupType> OffersShowCaseManager::GetOverrideTargetGroup(
    const payments::ProductWrapper& offer) const {
  // Only the first content counts. An offer that starts with a subscription never reaches the
  // battle pass check, and if its type can't be parsed, it stays where it is.
  if (!offer.contents().empty() && offer.contents()[0].type == RewardType::subscription) {
    const std::string& item = offer.contents()[0].item;
    std::optional<SubscriptionType> type = ParseEnum<SubscriptionType>(item);
    if (!type) CustomLog::LogError("Cannot parse " + item + "  to SubscriptionType");
    if (type && _subscriptionManager.IsActive(*type)) return CustomGroupType::active_subscriptions;
  } else if (const auto& layout = offer.clientData().layout;
             layout && layout->type == OfferType::bp_premium && !_battlePassManager.CanBuyPremiumPass()) {
    return CustomGroupType::active_bp_premium;
  }
  return std::nullopt;
}

std::vector<OffersShowCaseData> OffersShowCaseManager::GetAllLayoutsTemplate() const {
  std::vector<OffersShowCaseData> tabs;
  // The layouts are temporary, but clientData() refers to their source, so the stored pointers
  // stay valid after the loop.
  for (const OffersShowCaseLayout& layout : _layoutManager.GetAllLayouts())
    tabs.push_back({layout.ident(), &layout.clientData()});
  return tabs;
}

std::vector<std::string> OffersShowCaseManager::GetContainLayouts(const std::string& offer_id) const {
  auto listsIt = [&](const auto& element) {
    const auto& slot = element.value.offerSlotMeta;
    // Headers have no slot and so never match. The search covers the layouts alone, whether or not
    // the offer is available now.
    return slot && std::ranges::count(slot->offer_idents, offer_id) > 0;
  };
  std::vector<std::string> idents;
  for (const OffersShowCaseLayout& layout : _layoutManager.GetAllLayouts())
    if (std::ranges::any_of(layout.elements(), listsIt)) idents.push_back(layout.ident());
  return idents;
}

}  // namespace offers
