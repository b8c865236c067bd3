#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace payments {

// Offers, paying for them, subscriptions, and what the bank shows of all that.
class PaymentServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterPaymentSubscribers(commands::SubscriberList& list);

}  // namespace payments
