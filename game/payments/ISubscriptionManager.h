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

// The player's subscriptions.
class ISubscriptionManager {
 public:
  virtual ~ISubscriptionManager() = default;

  TavrekEventWrapper<SubscriptionType> subscriptionUpdated;  // begun, ended or prolonged

  virtual bool IsActive(SubscriptionType type) const = 0;
  virtual SubscriptionInfo GetSubscription(SubscriptionType type) const = 0;
  // Starts the subscription for this many seconds, or prolongs it by them.
  virtual void Activate(SubscriptionType subscription, double duration) = 0;
  // Ends the subscription in the client at once, and has the server check it.
  virtual void Deactivate(SubscriptionType subscription) = 0;
  // Puts a badge on the bank's tabs that offer a game without video ads, unless the player has that already.
  virtual void TryShowAdPremiumNotification() = 0;
};

}  // namespace payments
