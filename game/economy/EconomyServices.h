/*
 * Declares how the economy's services get into the container, and its command handlers into the
 * subscriber list.
 */
#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace economy {

class EconomyServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterEconomySubscribers(commands::SubscriberList& list);

}  // namespace economy
