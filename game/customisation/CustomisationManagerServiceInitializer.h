#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace customisation {

class CustomisationManagerServiceInitializer final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void ListCustomisationSubscribers(commands::SubscriberList& list);

}  // namespace customisation
