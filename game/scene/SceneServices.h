/*
 * Declares the entry points that register the scene's services with the container, and its
 * subscribers and components with the caller's lists.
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

// Cameras, light, figures and their portraits.
namespace scene {

class SceneServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterSceneSubscribers(SubscriberList& list);
void RegisterSceneComponents(ComponentList& list);

}  // namespace scene
