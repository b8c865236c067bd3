#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace towndefence {

// The services of the siege that are needed outside its battle, too.
class TownDefenceServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterTownDefenceSubscribers(commands::SubscriberList& list);

}  // namespace towndefence
