#pragma once

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace profile_gui {

// Includes the components of the avatar's editor.
void RegisterProfileGuiComponents(engine::ComponentList& list);
void RegisterProfileGuiSubscribers(commands::SubscriberList& list);

}  // namespace profile_gui
