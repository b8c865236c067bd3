#pragma once

namespace engine {
class ComponentList;
}

namespace inventory_gui {

void ListInventoryGuiComponents(engine::ComponentList& list);

}  // namespace inventory_gui
