/*
 * Registers the reward windows' queue, the opener of the shortage window, and the components from
 * which these windows are built. The queue appears twice: in the container as a service, and in
 * the subscriber list so that it receives commands. The opener is a subscriber alone.
 */
#include "gui/rewards/RewardGuiServices.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/SubscriberList.h"
#include "core/container/Injection.h"
#include "core/scenes/ISceneController.h"
#include "engine/scene/ComponentList.h"
#include "game/data/settings/ISettingsDict.h"
#include "gui/rewards/RewardWindowsQueueService.h"
#include "gui/rewards/lootboxes/BoosterRewardItems.h"
#include "gui/rewards/lootboxes/BoosterRewardsWindow.h"
#include "gui/rewards/lootboxes/BoosterView.h"
#include "gui/rewards/lootboxes/BoostersWindow.h"
#include "gui/rewards/shortage/NotEnoughResourcesPresenter.h"
#include "gui/rewards/shortage/NotEnoughResourcesWindow.h"
#include "gui/rewards/shortage/ShortageWidgets.h"
#include "gui/rewards/windows/BlueprintRewardWindow.h"
#include "gui/rewards/windows/CommonRewardWindow.h"
#include "gui/rewards/windows/OffersRewardWindow.h"
#include "gui/rewards/windows/OutpostOpenRewardWindow.h"
#include "gui/rewards/windows/PlayerLevelupRewardWindow.h"
#include "gui/rewards/windows/RarityCraftRewardWindow.h"

namespace rewards_gui {

// The class is registered under its own type, with no separate interface.
void RewardGuiServices::RegisterServices(IIoC& ioc) {
  ioc.Register<RewardWindowsQueueService, RewardWindowsQueueService>();
}

// The queue is started at once, as its constructor hooks it up to the ticks and to the sync event.
// The opener has no such need here and is registered on demand.
void RegisterRewardGuiSubscribers(SubscriberList& list) {
  list.AtStart<RewardWindowsQueueService, RewardWindowsQueueService>();
  list.OnDemand<NotEnoughResourcesOpener>();
}

// Grouped by window, with the widgets next to the window they belong to. A new window or widget
// class of this area is added here, and its header above.
void RegisterRewardGuiComponents(ComponentList& list) {
  list.Add<CommonRewardWindow, OffersRewardWindow, PlayerLevelupRewardWindow>();
  list.Add<BlueprintRewardWindow, BlueprintUnlockRewardWindow, BlueprintUpgradeRewardWindow>();
  list.Add<RarityCraftRewardWindow, UpgradeRarityCraftRewardWindow, UpgradeRarityCraftRewardWindowWithAds>();
  list.Add<OutpostOpenRewardWindow, OutpostOpenIncomeWidget>();
  list.Add<BoostersWindow, BoosterView, BoosterRewardsWindow, BoosterRewardItem, SpecialBoosterRewardView>();
  list.Add<NotEnoughResourcesWindow, MissingResourceWidgetView, ItemWidgetView, ReagentWidgetView>();
}

}  // namespace rewards_gui
