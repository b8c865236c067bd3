/*
 * Adds the inventory's GUI classes to the component list that the caller passes in. The first five
 * calls cover item cards, item windows and popups, and the later ones the inventory's main window,
 * reagents, showcases and repair. The function keeps no state and only writes to the list, so a
 * new view needs both its header above and its name in one of the calls.
 */
#include "gui/inventory/InventoryGuiServices.h"

#include "engine/scene/ComponentList.h"
#include "gui/heroes/widgets/WorkerAvatarView.h"
#include "gui/inventory/cells/ConsumableItemView.h"
#include "gui/inventory/cells/InventoryItemEquipView.h"
#include "gui/inventory/cells/InventoryItemSmall.h"
#include "gui/inventory/cells/ItemMicroView.h"
#include "gui/inventory/cells/LootBoxCarouselView.h"
#include "gui/inventory/cells/ReagentItemView.h"
#include "gui/inventory/info/CheckBoxPopupWidget.h"
#include "gui/inventory/info/ConfirmRemoveItemWindow.h"
#include "gui/inventory/info/InventoryConsumableWindow.h"
#include "gui/inventory/info/InventoryItemInfoPopupWindow.h"
#include "gui/inventory/info/InventoryItemInfoWindow.h"
#include "gui/inventory/info/InventoryPopupWindow.h"
#include "gui/inventory/info/StatPanelView.h"
#include "gui/inventory/info/UpgradeItemWindow.h"
#include "gui/inventory/list/InventoryWindow.h"
#include "gui/inventory/picker/CustomInventoryWindow.h"
#include "gui/inventory/reagents/InventoryReagentWindow.h"
#include "gui/inventory/reagents/ResourceInfoPopup.h"
#include "gui/inventory/repair/BrokenInvItemListItem.h"
#include "gui/inventory/repair/Repair4ItemsWindow.h"
#include "gui/inventory/repair/RepairItemWindow.h"
#include "gui/inventory/repair/RepairWorkbenchView.h"
#include "gui/inventory/showcases/ShowcaseTypesGridLineWidget.h"
#include "gui/inventory/showcases/ShowcaseWindow.h"

namespace inventory_gui {

void RegisterInventoryGuiComponents(ComponentList& list) {
  list.Add<ShowcaseTypesGridLineWidget, ShowcaseTypeView>();
  list.Add<InventoryItemInfoPopupWindow, UpgradeItemWindow>();
  // The base card and the card derived from it are both named, because naming a class doesn't name
  // its subclasses.
  list.Add<InventoryItemView, InventoryItemEquipView, EquipEmptyWidget, ReagentItemView>();
  list.Add<StatPanelView, CheckBoxPopupWidget, CustomInventoryWindow, ItemMicroView>();
  list.Add<InventoryItemInfoWindow, ConfirmRemoveItemWindow, InventoryConsumableWindow,
           InventoryPopupWindow>();
  list.Add<InventoryWindow, ConsumableItemView, LootBoxCarouselView>();
  // WorkerAvatarView belongs to the heroes' GUI, hence the qualified name; it is the only class
  // here from another namespace.
  list.Add<InventoryReagentWindow, ResourceInfoPopup, heroes_gui::WorkerAvatarView>();
  // The plain slot, the locked one and the one with several icons are three separate types, though
  // the last two derive from the first.
  list.Add<ShowcaseWindow, InventorySlotLine, InventoryItemSmall, InventoryItemSmallLocked,
           InventoryItemSmallMultipleIcons>();
  // BrokenItemWidget has no header named after it, so its declaration has to come in through one
  // of the includes above.
  list.Add<RepairItemWindow, BrokenInvItemListItem, Repair4ItemsWindow, BrokenItemWidget,
           RepairWorkbenchView>();
}

}  // namespace inventory_gui
