/*
 * Declares the two entry points that connect the payment classes to the container and to the
 * command subscribers.
 */
#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace payments {

class PaymentServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterPaymentSubscribers(commands::SubscriberList& list);

}  // namespace payments
