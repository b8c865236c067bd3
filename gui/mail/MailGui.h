/*
 * Declares the function that adds the mail components to a list.
 */
#pragma once

namespace engine {
class ComponentList;
}

namespace mail_gui {

void ListMailGuiComponents(engine::ComponentList& list);

}  // namespace mail_gui
