/*
 * Declares the function that lists the inventory's GUI classes.
 */
#pragma once

namespace engine {
class ComponentList;
}

namespace inventory_gui {

void RegisterInventoryGuiComponents(engine::ComponentList& list);

}  // namespace inventory_gui
