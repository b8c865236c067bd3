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

// The scene's share of an outpost's container.
class OutpostScreenServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void ListOutpostGuiSubscribers(SubscriberList& list);
void ListOutpostGuiComponents(ComponentList& list);

}  // namespace outposts_gui
