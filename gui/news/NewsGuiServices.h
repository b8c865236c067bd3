#pragma once

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace news_gui {

void ListNewsGuiComponents(engine::ComponentList& list);
void ListNewsGuiSubscribers(commands::SubscriberList& list);

}  // namespace news_gui
