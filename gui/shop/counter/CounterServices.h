/*
 * Declares the entry points that make the counter's services and its window components known to
 * the engine.
 */
#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace shop_gui {

class CounterServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterCounterComponents(ComponentList& list);

}  // namespace shop_gui
