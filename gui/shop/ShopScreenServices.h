#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace shop_gui {

class ShopScreenServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

// Registers the services that show a neighbour's shop. They are used only in TheGame::temporaryIoC().
class VisitedShopScreenServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterShopScreenComponents(ComponentList& list);
void RegisterShopScreenSubscribers(SubscriberList& list);

}  // namespace shop_gui
