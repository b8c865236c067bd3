/*
 * Declares how the outpost interface is registered: two initializers take a container, while two
 * functions take lists by reference, for which the forward declarations of SubscriberList and
 * ComponentList are enough.
 */
#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace outposts_gui {

class OutpostSceneManagerServiceInitializer final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

// Registers IOutpostServicesProvider, which finds the outpost's objects in the scene.
class OutpostScreenServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterOutpostGuiSubscribers(SubscriberList& list);
void RegisterOutpostGuiComponents(ComponentList& list);

}  // namespace outposts_gui
