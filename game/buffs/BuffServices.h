#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}  // namespace commands

namespace buffs {

// Registers the services for buffs: one for the buffs, one strategy for each kind of target, and one for the
// actions in the data that add buffs.
class BuffServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterBuffSubscribers(commands::SubscriberList& list);

}  // namespace buffs
