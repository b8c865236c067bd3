#pragma once

#include "core/commands/payloads/store/OfferEnums.h"
#include "core/events/TavrekEventWrapper.h"

namespace payments {

// What the player has bought for a time.
class ISubscriptionManager {
 public:
  virtual ~ISubscriptionManager() = default;

  TavrekEventWrapper<SubscriptionType> subscriptionUpdated;  // it has begun, or ended

  virtual bool IsActive(SubscriptionType type) const = 0;
  // For so many seconds, or so many more.
  virtual void Activate(SubscriptionType subscription, double duration) = 0;
};

}  // namespace payments
