/*
 * Declares the two functions that register the hero system's services and its command subscribers.
 */
#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}  // namespace commands

namespace heroes {

class HeroServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterHeroSubscribers(commands::SubscriberList& list);

}  // namespace heroes
