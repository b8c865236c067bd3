/*
 * Adds the craft queue's view, its slot widgets and the debug factory panel to a component list;
 * RegisterCraftGuiComponents adds the same five types among its own.
 */
#include "gui/craft/CraftGuiComponents.h"

#include "engine/scene/ComponentList.h"
#include "gui/craft/factories/DebugPanelFactoryWindow.h"
#include "gui/craft/queue/CraftQueueView.h"
#include "gui/craft/queue/CraftSlotWidget.h"

namespace craft_gui {

void ListCraftGuiComponents(ComponentList& list) {
  list.Add<CraftQueueView, CraftSlotQueueWidget, CraftSlotWidget>();
  list.Add<DebugPanelFactoryWindow, DebugPanelFactoryItem>();
}

}  // namespace craft_gui
