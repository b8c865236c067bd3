#pragma once

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace profile_gui {

// Also registers the components of the avatar editor.
void RegisterProfileGuiComponents(engine::ComponentList& list);
void RegisterProfileGuiSubscribers(commands::SubscriberList& list);

}  // namespace profile_gui
