#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace inventory {

class InventoryServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void ListInventorySubscribers(commands::SubscriberList& list);

}  // namespace inventory
