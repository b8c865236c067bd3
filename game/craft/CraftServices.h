/*
 * Declares the two entry points that register the crafting services and their command subscribers.
 */
#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace craft {

class CraftServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterCraftSubscribers(commands::SubscriberList& list);

}  // namespace craft
