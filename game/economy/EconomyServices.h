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

void ListEconomySubscribers(commands::SubscriberList& list);

}  // namespace economy
