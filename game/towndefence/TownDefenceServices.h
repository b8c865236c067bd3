#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace towndefence {

// The siege, as far as it is there outside its battle.
class TownDefenceServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterTownDefenceSubscribers(commands::SubscriberList& list);

}  // namespace towndefence
