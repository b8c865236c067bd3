/*
 * Declares the entry points through which the game's start-up code registers the services, command
 * subscribers and scene components of customisation.
 */
#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace engine {
class ComponentList;
}

namespace customisation {

class CustomisationManagerServiceInitializer final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterCustomisationSubscribers(commands::SubscriberList& list);
void RegisterCustomisationComponents(engine::ComponentList& list);

}  // namespace customisation
