/*
 * Declares the manager that decides what the bank shows. It keeps the last built tab together with
 * the ad state it was built for, and the services it asks are references that must outlive it.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/offers/IOffersShowCaseManager.h"

namespace ads {
class IAdManager;
}
namespace payments {
class IPaymentManager;
class ISubscriptionManager;
}  // namespace payments
namespace rewards {
class IBattlePassManager;
}

namespace offers {

class IOffersShowCaseLayoutManager;

class OffersShowCaseManager final : public IOffersShowCaseManager, public BaseRKCommandSubscriber {
 public:
  OffersShowCaseManager(IOffersShowCaseLayoutManager& layoutManager,
                        payments::IPaymentManager& paymentManager, ads::IAdManager& adManager,
                        payments::ISubscriptionManager& subscriptionManager,
                        rewards::IBattlePassManager& battlePassManager);
  // Drops the cached tab without raising offersChanged, unlike Invalidate.
  void OnReConnect() override { Clear(); }

  std::shared_ptr<const OffersShowCaseData> GetOffersData(const std::string& layoutType) override;
  void Clear() override { _cashedData.reset(); }
  std::vector<OffersShowCaseData> GetAllLayoutsTemplate() const override;
  std::vector<std::string> GetContainLayouts(const std::string& offer_id) const override;

 private:
  // The values index the `bottom` array in Build, so both must keep the same order: 0 is the
  // bought premium pass, 1 the active subscriptions.
  enum class CustomGroupType { active_bp_premium, active_subscriptions };

  void Invalidate();
  // Asks the subscription manager to try its ad premium notification before it invalidates.
  void OnOffersChanged(const std::string&);
  bool canWatchAd() const;
  OffersShowCaseData Build(const std::string& layoutType);
  std::vector<OfferData::Product> GetSlotSortedOffers(const std::vector<std::string>& idents);
  std::optional<CustomGroupType> GetOverrideTargetGroup(const payments::ProductWrapper& offer) const;

  IOffersShowCaseLayoutManager& _layoutManager;
  payments::IPaymentManager& _paymentManager;
  ads::IAdManager& _adManager;
  payments::ISubscriptionManager& _subscriptionManager;
  rewards::IBattlePassManager& _battlePassManager;

  // Null after Clear, which makes the next GetOffersData build again.
  std::shared_ptr<const OffersShowCaseData> _cashedData;
  // Whether an ad could be watched at the last GetOffersData. Ads change the contents of slots, so
  // a different answer makes the cached tab outdated.
  bool _cashedAdRewardAbility = false;
};

}  // namespace offers
