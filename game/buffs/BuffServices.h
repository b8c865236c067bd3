#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}  // namespace commands

namespace buffs {

// Registers IBuffService, IActionService, and an IBuffStrategy for each class in BuffTargets.h.
class BuffServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterBuffSubscribers(commands::SubscriberList& list);

}  // namespace buffs
