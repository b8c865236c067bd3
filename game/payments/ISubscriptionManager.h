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

// The player's subscriptions, for example to a game without video ads.
class ISubscriptionManager {
 public:
  virtual ~ISubscriptionManager() = default;

  TavrekEventWrapper<SubscriptionType> subscriptionUpdated;  // after Activate or Deactivate

  virtual bool IsActive(SubscriptionType type) const = 0;
  virtual SubscriptionInfo GetSubscription(SubscriptionType type) const = 0;
  // Starts the subscription for `duration` seconds, or prolongs it by them.
  virtual void Activate(SubscriptionType subscription, double duration) = 0;
  // Ends the subscription in the client, and asks the server to check whether it has ended.
  virtual void Deactivate(SubscriptionType subscription) = 0;
  // Puts a badge on the tabs of the bank (the window with all offers) that sell a game without video ads,
  // unless the player has it already.
  virtual void TryShowAdPremiumNotification() = 0;
};

}  // namespace payments
