#pragma once

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace profile_gui {

// Includes the components of the avatar's editor.
void ListProfileGuiComponents(engine::ComponentList& list);
void ListProfileGuiSubscribers(commands::SubscriberList& list);

}  // namespace profile_gui
