/*
 * Declares the functions that register the components of the news windows and their command
 * subscriber.
 */
#pragma once

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace news_gui {

void RegisterNewsGuiComponents(engine::ComponentList& list);
void RegisterNewsGuiSubscribers(commands::SubscriberList& list);

}  // namespace news_gui
