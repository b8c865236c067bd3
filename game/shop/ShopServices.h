#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace shop {

// The player's own shop.
class ShopServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

// Another player's shop, in the temporary container.
class VisitedShopServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterShopSubscribers(SubscriberList& list);
void RegisterShopComponents(ComponentList& list);

}  // namespace shop
