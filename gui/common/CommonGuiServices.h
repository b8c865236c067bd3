#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

// The services that the windows of all features share.
namespace gui {

class CommonGuiServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterCommonGuiSubscribers(SubscriberList& list);
void RegisterCommonGuiComponents(ComponentList& list);

}  // namespace gui
