#pragma once

#include <memory>

#include "core/commands/payloads/store/OfferEnums.h"
#include "core/events/TavrekEventWrapper.h"

namespace commands {
class Timer;
}

namespace payments {

struct SubscriptionInfo {
  SubscriptionType type{};
  std::shared_ptr<Timer> timer;  // null unless the subscription is active
  bool active = false;
};

// The player's subscriptions, for example the one that removes video ads.
class ISubscriptionManager {
 public:
  virtual ~ISubscriptionManager() = default;

  // Raised when Activate or Deactivate has changed a subscription.
  TavrekEventWrapper<SubscriptionType> subscriptionUpdated;

  virtual bool IsActive(SubscriptionType type) const = 0;
  virtual SubscriptionInfo GetSubscription(SubscriptionType type) const = 0;
  // Starts a subscription of `duration` seconds. If it is already active, it lasts `duration` seconds longer.
  virtual void Activate(SubscriptionType subscription, double duration) = 0;
  // Ends the subscription in the client, and asks the server to check whether it has ended.
  virtual void Deactivate(SubscriptionType subscription) = 0;
  // Puts a badge on those tabs of the bank (the window with all offers) that sell `ads_premium`, the
  // subscription that removes video ads. Shows no badge if the player already has this subscription.
  virtual void TryShowAdPremiumNotification() = 0;
};

}  // namespace payments
