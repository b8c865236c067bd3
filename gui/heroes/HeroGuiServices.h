#pragma once

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}  // namespace engine

namespace heroes_gui {

void ListHeroComponents(engine::ComponentList& list);
void ListHeroGuiSubscribers(commands::SubscriberList& list);

}  // namespace heroes_gui
