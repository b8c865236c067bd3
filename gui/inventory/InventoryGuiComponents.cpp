/*
 * Adds sixteen of the inventory's GUI classes to a component list: item cards, item windows,
 * popups and the line of showcase types. The classes are named as template arguments, so their
 * headers are included here. RegisterInventoryGuiComponents names the same sixteen and more, and a
 * class added to one function doesn't appear in the other.
 */
#include "gui/inventory/InventoryGuiComponents.h"

#include "engine/scene/ComponentList.h"
#include "gui/inventory/cells/InventoryItemEquipView.h"
#include "gui/inventory/cells/ItemMicroView.h"
#include "gui/inventory/cells/ReagentItemView.h"
#include "gui/inventory/info/CheckBoxPopupWidget.h"
#include "gui/inventory/info/ConfirmRemoveItemWindow.h"
#include "gui/inventory/info/InventoryConsumableWindow.h"
#include "gui/inventory/info/InventoryItemInfoPopupWindow.h"
#include "gui/inventory/info/InventoryItemInfoWindow.h"
#include "gui/inventory/info/InventoryPopupWindow.h"
#include "gui/inventory/info/StatPanelView.h"
#include "gui/inventory/info/UpgradeItemWindow.h"
#include "gui/inventory/picker/CustomInventoryWindow.h"
#include "gui/inventory/showcases/ShowcaseTypesGridLineWidget.h"

namespace inventory_gui {

void ListInventoryGuiComponents(ComponentList& list) {
  list.Add<ShowcaseTypesGridLineWidget, ShowcaseTypeView>();
  list.Add<InventoryItemInfoPopupWindow, UpgradeItemWindow>();
  // InventoryItemView and EquipEmptyWidget have no include of their own above; both come in
  // through InventoryItemEquipView.h.
  list.Add<InventoryItemView, InventoryItemEquipView, EquipEmptyWidget, ReagentItemView>();
  list.Add<StatPanelView, CheckBoxPopupWidget, CustomInventoryWindow, ItemMicroView>();
  list.Add<InventoryItemInfoWindow, ConfirmRemoveItemWindow, InventoryConsumableWindow,
           InventoryPopupWindow>();
}

}  // namespace inventory_gui
