/*
 * Fills the two lists through which the siege interface makes its types known: one takes command
 * subscribers, the other scene components. Both functions only add types to the list they are
 * given and keep no state of their own. A new presenter or widget of this interface needs an entry
 * in the matching function.
 */
#include "gui/towndefence/TownDefenceGuiServices.h"

#include "core/commands/SubscriberList.h"
#include "engine/scene/ComponentList.h"
#include "game/towndefence/TownDefenceComponents.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/towndefence/battle/TowerDefenceGuiWindow.h"
#include "gui/towndefence/battle/TowerDefenceManager.h"
#include "gui/towndefence/battle/TownDefenceGamePresenter.h"
#include "gui/towndefence/buffs/BuffPopupWindow.h"
#include "gui/towndefence/buffs/DefenceBuffWidget.h"
#include "gui/towndefence/prepare/TowerDefenceWidgetPresenter.h"
#include "gui/towndefence/prepare/TowerDefenceWidgetView.h"
#include "gui/towndefence/result/TownDefenceEndWindowPresenter.h"
#include "gui/towndefence/tower/DragButtonWithBar.h"
#include "gui/towndefence/tower/TowerControlGroups.h"
#include "gui/towndefence/tower/TownDefenceHeroWidget.h"
#include "gui/towndefence/tower/TownDefenceTowerControlBubbleWidget.h"

namespace towndefence_gui {

// TownDefenceGamePresenter is listed by type alone. Its instance is made by TowerDefenceManager
// for each battle, because its constructor needs that battle's BattleScreen.
void RegisterTownDefenceGuiSubscribers(SubscriberList& list) {
  list.OnDemand<TownDefenceGamePresenter>();
  list.OnDemand<TowerDefenceWidgetPresenter>();
  list.OnDemand<DefenceBuffWidgetPresenter>();
  list.OnDemand<SiegeResultOpener>();
}

void RegisterTownDefenceGuiComponents(ComponentList& list) {
  // Adds the components of the game layer too, so one call covers the battlefield and its
  // interface.
  RegisterTownDefenceComponents(list);
  list.Add<TowerDefenceManager, TowerDefenceGuiWindow>();
  // The emotion, horde, wave spawn and start game widgets are requested by type through
  // AddNewBubble in the bubble presenters.
  list.Add<TownDefenceEmotionBubbleWidget, TownDefenceDamageBubbleWidget, TownDefenceHordeBubbleWidget,
           TownDefenceHordeJumpBubbleWidget, TownDefenceWaveSpawnBubbleWidget,
           TownDefenceStartGameBubbleWidget>();
  list.Add<TownDefenceTowerBubbleWidget, TownDefenceDefenderBar, TowerDefenceHeroesPowerBar,
           TownDefenceTowerControlBubbleWidget, TowerControlMainGroup, TowerControlSlotButton,
           TowerControlSelectGroup, TownDefenceHeroWidget, DragButtonWithBar>();
  list.Add<TowerDefenceWidgetView, TavrekHandsProgressView, TownDefenceStartWindow, DefenceBuffWidget,
           BuffPopupWindow>();
  list.Add<TownDefenceEndWindow, TDEndHeaderGroupView, TDEndTradingBuffGroupView, TDEndBuildingBuffGroupView,
           TDEndBuildingListGroupView, TDEndButtonsGroupView, TDEndBuildingItemView>();
}

}  // namespace towndefence_gui
