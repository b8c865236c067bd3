/*
 * Hands the quest GUI's services, its command subscriber and its scene components to the
 * containers that the caller passes in. The functions keep no state and name types, not objects.
 */
#include "gui/quests/QuestGuiServices.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/SubscriberList.h"
#include "core/container/Injection.h"
#include "engine/scene/ComponentList.h"
#include "game/goals/quests/IQuestService.h"
#include "game/goals/quests/display/IQuestActivityPendingService.h"
#include "game/rewards/IBattlePassManager.h"
#include "gui/quests/achievements/AchievementsPresenter.h"
#include "gui/quests/bar/QuestItemSideBarWidget.h"
#include "gui/quests/bar/QuestsBarWidget.h"
#include "gui/quests/bar/QuestsSideBarService.h"
#include "gui/quests/bar/ShopWindowActivityController.h"
#include "gui/quests/common/QuestIconWidget.h"
#include "gui/quests/indicator/AchievementIndicatorView.h"
#include "gui/quests/indicator/AchievementsIndicatorPresenter.h"
#include "gui/quests/list/BattlePassQuestViewItem.h"
#include "gui/quests/list/QuestViewItem.h"
#include "gui/quests/list/QuestsWindow.h"

namespace quests_gui {

void QuestGuiServices::RegisterServices(IIoC& ioc) {
  // Both services are registered under their own class, with no interface between, so users depend
  // on the concrete type, as PopupQuestPresenter does with QuestsSideBarService.
  ioc.Register<QuestsSideBarService, QuestsSideBarService>();
  ioc.Register<AchievementsIndicatorService, AchievementsIndicatorService>();
}

void RegisterQuestGuiSubscribers(SubscriberList& list) { list.OnDemand<AchievementsIndicatorPresenter>(); }

// The calls group the classes by feature: icons, side bar, quest list, achievement groups, and the
// achievements of one group. A row or reward class stands beside the window that shows it.
void RegisterQuestGuiComponents(ComponentList& list) {
  list.Add<QuestIconWidget, QuestRewardWidget>();
  list.Add<QuestsBarWidget, QuestItemSideBarWidget, ShopWindowActivityController>();
  list.Add<QuestsWindow, QuestViewItem, SubTaskWidget, BattlePassQuestViewItem,
           BattlePassMainQuestViewItem>();
  list.Add<AchievementGroupsWindow, AchievementGroupItemView, AchievementIndicatorView>();
  list.Add<AchievementsWindow, AchievementItemView, AchievementRewardWidget>();
}

}  // namespace quests_gui
