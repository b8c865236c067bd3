/*
 * Declares the two functions that enter the guild's GUI classes in the caller's lists.
 */
#pragma once

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace guild_gui {

void RegisterGuildGuiComponents(engine::ComponentList& list);
void RegisterGuildGuiSubscribers(commands::SubscriberList& list);

}  // namespace guild_gui
