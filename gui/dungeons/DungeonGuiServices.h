#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace dungeons_gui {

// Registers the services for the windows about dungeons.
class DungeonGuiServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterDungeonGuiComponents(ComponentList& list);

}  // namespace dungeons_gui
