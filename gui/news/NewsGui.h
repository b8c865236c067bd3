/*
 * Declares the function that lists the components of the news windows.
 */
#pragma once

namespace engine {
class ComponentList;
}

namespace news_gui {

void ListNewsGuiComponents(engine::ComponentList& list);

}  // namespace news_gui
