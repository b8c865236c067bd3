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
  std::shared_ptr<Timer> timer;  // while it runs
  bool active = false;
};

// What the player has bought for a time.
class ISubscriptionManager {
 public:
  virtual ~ISubscriptionManager() = default;

  TavrekEventWrapper<SubscriptionType> subscriptionUpdated;  // it has begun, or ended

  virtual bool IsActive(SubscriptionType type) const = 0;
  virtual SubscriptionInfo GetSubscription(SubscriptionType type) const = 0;
  // For so many seconds, or so many more.
  virtual void Activate(SubscriptionType subscription, double duration) = 0;
  // Here at once; the server is asked whether it agrees.
  virtual void Deactivate(SubscriptionType subscription) = 0;
  // The tabs of the bank that offer a game without videos get a badge, unless he has that.
  virtual void TryShowAdPremiumNotification() = 0;
};

}  // namespace payments
