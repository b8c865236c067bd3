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

// The services of the player's own shop.
class ShopServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

// The services of another player's shop, in TheGame::temporaryIoC.
class VisitedShopServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterShopSubscribers(SubscriberList& list);
void RegisterShopComponents(ComponentList& list);

}  // namespace shop
