/*
 * Declares the function that adds the chat's components to a list.
 */
#pragma once

namespace engine {
class ComponentList;
}

namespace chat_gui {

void RegisterChatGuiComponents(engine::ComponentList& list);

}  // namespace chat_gui
