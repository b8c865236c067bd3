#pragma once

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace guild_gui {

void ListGuildGuiComponents(engine::ComponentList& list);
void ListGuildGuiSubscribers(commands::SubscriberList& list);

}  // namespace guild_gui
