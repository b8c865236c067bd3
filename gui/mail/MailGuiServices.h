/*
 * Declares the functions that register the mail interface's components and its command subscriber.
 */
#pragma once

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace mail_gui {

void RegisterMailGuiComponents(engine::ComponentList& list);
void RegisterMailGuiSubscribers(commands::SubscriberList& list);

}  // namespace mail_gui
