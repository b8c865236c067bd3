#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace shop_gui {

class ShopScreenServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

// For the temporary container.
class VisitedShopScreenServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void ListShopScreenComponents(ComponentList& list);

}  // namespace shop_gui
