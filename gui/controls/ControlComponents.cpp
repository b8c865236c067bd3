/*
 * Puts the component classes of the gui controls into a ComponentList that belongs to the caller.
 * The classes are passed as template arguments, so a class that is renamed or removed stops the
 * build here instead of failing while the program runs.
 */
#include "gui/controls/ControlComponents.h"

#include "engine/scene/ComponentList.h"
#include "gui/controls/InventoryCountWidget.h"
#include "gui/controls/RarityHelpers.h"
#include "gui/controls/avatars/FakeData.h"
#include "gui/controls/avatars/UserPortrait.h"
#include "gui/controls/panels/InfoWidgets.h"
#include "gui/controls/panels/InventoryItemMultiStatView.h"
#include "gui/controls/panels/ProductCardContainerView.h"
#include "gui/controls/panels/ResourcePanel.h"
#include "gui/controls/panels/SimpleProgressBar.h"
#include "gui/controls/previews/CameraRenderConnector.h"
#include "gui/controls/switches/ArchetypeWidget.h"
#include "gui/controls/switches/RKToggle.h"
#include "gui/controls/switches/SelectedTab.h"
#include "gui/controls/switches/SettingsSliderWidget.h"
#include "gui/controls/switches/SortButtonView.h"
#include "gui/controls/switches/ToggleButtonProxy.h"

namespace gui {

// Keeps no state of its own, so a second call with the same list passes it the same classes again.
void RegisterControlComponents(ComponentList& list) {
  list.Add<SelectedTab, ToggleButtonProxy, RKToggle, SettingsSliderWidget, SortButtonView,
           RarityIconController>();
  // A new control has to be named in one of these calls; including its header alone adds nothing.
  list.Add<ArchetypeWidget, SelectableButton, SelectArchetypeButton, UserPortrait>();
  list.Add<ResourcePanel, SizeResourcePanel, ResourceChangePanel, InventoryItemMultiStatView>();
  list.Add<SimpleProgressBar, SimpleProgressBarWithText, InfoPropertyView, ParamWidget, SlotCounterView>();
  list.Add<InventoryCountWidget, ProductCardContainerView, AddFakeVisualData, CameraRenderConnector>();
}

}  // namespace gui
