/*
 * Declares the functions that add the town GUI's services, command subscriber and components to
 * the program's registries.
 */
#pragma once

namespace commands {
class SubscriberList;
}
namespace core {
class IIoC;
}
namespace engine {
class ComponentList;
}

namespace town_gui {

struct TownGuiServices {
  void RegisterServices(core::IIoC& ioc);
};

void RegisterTownGuiSubscribers(commands::SubscriberList& list);
void RegisterTownGuiComponents(engine::ComponentList& list);

}  // namespace town_gui
