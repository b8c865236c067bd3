#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {

class SubscriberList;

// Registers the services for pulses, warnings of server restarts, and the playing time.
class SessionServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterSessionSubscribers(SubscriberList& list);

}  // namespace commands
