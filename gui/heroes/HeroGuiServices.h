/*
 * Declares the two calls that register the hero GUI's component classes and command subscribers.
 */
#pragma once

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}  // namespace engine

namespace heroes_gui {

void RegisterHeroComponents(engine::ComponentList& list);
void RegisterHeroGuiSubscribers(commands::SubscriberList& list);

}  // namespace heroes_gui
