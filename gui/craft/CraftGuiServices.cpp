/*
 * Puts the component types of the craft gui into a ComponentList with one function,
 * RegisterCraftGuiComponents. The types are template arguments, so the choice is made at compile
 * time, and a new component needs both its header above and a place in one of the calls. Nothing
 * is created here and no state is kept: the caller owns the list and decides when it is filled.
 */
#include "gui/craft/CraftGuiServices.h"

#include "engine/scene/ComponentList.h"
#include "gui/craft/cards/BlueprintItemTalentView.h"
#include "gui/craft/cards/BlueprintItemView.h"
#include "gui/craft/cards/CardWidgets.h"
#include "gui/craft/cards/LockedCards.h"
#include "gui/craft/common/BlueprintResourceContainer.h"
#include "gui/craft/common/CraftMaterialsView.h"
#include "gui/craft/factories/DebugPanelFactoryWindow.h"
#include "gui/craft/info/BlueprintInfoBookmarkTabView.h"
#include "gui/craft/info/BlueprintItemInfoWindow.h"
#include "gui/craft/info/MilestonePanel.h"
#include "gui/craft/info/TalentsPanel.h"
#include "gui/craft/list/BlueprintWindow.h"
#include "gui/craft/queue/CraftQueueView.h"
#include "gui/craft/queue/CraftSlotWidget.h"
#include "gui/craft/slots/BuyCraftSlotWindow.h"
#include "gui/craft/slots/CraftInventoryWindow.h"
#include "gui/craft/slots/WorkBenchBubbleWidget.h"
#include "gui/craft/talents/BlueprintTalentTreeWindow.h"
#include "gui/craft/talents/BlueprintTreeView.h"
#include "gui/craft/talents/EndlessScrollWidget.h"
#include "gui/craft/talents/SkillTreeTalentPopupWindow.h"
#include "gui/craft/talents/TalentItemWidget.h"
#include "gui/craft/talents/TalentMechanicBubble.h"

namespace craft_gui {

// The calls are grouped by screen: queue and slots first, then the cards, the info window and the
// talent trees. BlueprintItemBaseView and CraftableBlueprintView are left out, since they serve
// here as bases of the listed cards.
void RegisterCraftGuiComponents(ComponentList& list) {
  list.Add<CraftQueueView, CraftSlotQueueWidget, CraftSlotWidget>();
  list.Add<DebugPanelFactoryWindow, DebugPanelFactoryItem>();
  list.Add<BuyCraftSlotWindow, CraftInventoryWindow, WorkBenchBubbleWidget>();

  list.Add<BlueprintWindow, BlueprintResourceContainer, CraftMaterialsView>();
  list.Add<BlueprintItemView, BlueprintItemView_Optimized, BlueprintItemTalentView>();
  // BlueprintWorkerBaseView is both a card in its own right and the base of
  // BlueprintItemLockMiniView, so both are listed.
  list.Add<BlueprintItemLockView, BlueprintItemPreview, BlueprintWorkerBaseView, BlueprintItemLockMiniView>();
  list.Add<BlueprintMilestoneView, BlueprintUpgradeProgressPresenter>();

  list.Add<BlueprintItemInfoWindow, BlueprintInfoBookmarkTabView, TalentsPanel, BlueprintTalentNodeView>();
  list.Add<MilestonePanelController, MilestoneWidget, RequirementContainer, RequirementWidgetView>();

  list.Add<BlueprintTalentTreeWindow, TalentTreeTitleWidget, BlueprintTreeView>();
  list.Add<TalentItemWidget, TalentItemLevelWidget, TalentWidgetLink>();
  list.Add<EndlessScrollWidget, EndlessScrollRect, BlueprintSubtypeView>();
  list.Add<SkillTreeTalentPopupWindow, TierDescriptionWidget, TalentMechanicBubble>();
}

}  // namespace craft_gui
