#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace outposts {

// The outposts, as far as they are there without being visited.
class OutpostServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void ListOutpostSubscribers(commands::SubscriberList& list);

}  // namespace outposts
