#pragma once

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace mail_gui {

void ListMailGuiComponents(engine::ComponentList& list);
void ListMailGuiSubscribers(commands::SubscriberList& list);

}  // namespace mail_gui
