#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}  // namespace commands

namespace heroes {

// The roster of heroes and champions, and what looks after it.
class HeroServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterHeroSubscribers(commands::SubscriberList& list);

}  // namespace heroes
