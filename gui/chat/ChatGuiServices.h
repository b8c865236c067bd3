#pragma once

namespace engine {
class ComponentList;
}

namespace chat_gui {

void ListChatGuiComponents(engine::ComponentList& list);

}  // namespace chat_gui
