#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}  // namespace commands

namespace buffs {

// Buffs, a strategy for each kind of their targets, and the data's actions that spawn them.
class BuffServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterBuffSubscribers(commands::SubscriberList& list);

}  // namespace buffs
