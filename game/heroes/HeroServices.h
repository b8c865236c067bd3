#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}  // namespace commands

namespace heroes {

// The services for heroes and champions.
class HeroServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterHeroSubscribers(commands::SubscriberList& list);

}  // namespace heroes
