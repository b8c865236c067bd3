#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {

class SubscriberList;

// Registers the services for messages about the session itself.
class SessionServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterSessionSubscribers(SubscriberList& list);

}  // namespace commands
