/*
 * Connects commands to the windows of this area and registers its subscribers and scene
 * components. A command from elsewhere reaches ProgrammeWindowsOpener, which creates the matching
 * presenter and lets it open the window. The daily bonus service is a subscriber of its own beside
 * it. A new command needs a method in the opener and a line in BindHandlers, and a new component
 * type needs a place in the component list.
 */
#include "gui/rewards/ProgrammeGuiServices.h"

#include "core/commands/Handlers.h"
#include "core/commands/SubscriberList.h"
#include "engine/scene/ComponentList.h"
#include "game/economy/rewards/ISpecialRewardsManager.h"
#include "gui/quests/achievements/AchievementsPresenter.h"
#include "gui/rewards/ProgrammeCommands.h"
#include "gui/rewards/daily/DailyBonusService.h"
#include "gui/rewards/daily/DailyBonusWindow.h"
#include "gui/rewards/daily/DailyBonusWindowPresenter.h"
#include "gui/rewards/pass/BattlePassBuyDayWindow.h"
#include "gui/rewards/pass/BattlePassDayItem.h"
#include "gui/rewards/pass/BattlePassDecor.h"
#include "gui/rewards/pass/BattlePassHeaderWidget.h"
#include "gui/rewards/pass/BattlePassQuestsListWidget.h"
#include "gui/rewards/pass/BattlePassWindow.h"
#include "gui/rewards/returning/RetargetingRewardPresenter.h"
#include "gui/rewards/returning/RetargetingRewardWindow.h"

namespace rewards_gui {

namespace {

// Keeps no state between commands, so it doesn't matter when an instance is created or how long it
// lives.
class ProgrammeWindowsOpener final : public BaseRKCommandSubscriber {
 public:
  // The parameter type of each method tells which command it handles. CreateInstance goes with the
  // on-demand registration below, since no opener has to exist before the first command.
  static void BindHandlers(Handlers& on) {
    on(&ProgrammeWindowsOpener::OpenAchievements, CreateInstance);
    on(&ProgrammeWindowsOpener::OpenDailyBonus, CreateInstance);
    on(&ProgrammeWindowsOpener::OpenRetargetingReward, CreateInstance);
  }

 private:
  void OpenAchievements(const OpenAchievementsCommand&) {
    NewPresenter<quests_gui::AchievementGroupsPresenter>()->ShowWindow();
  }
  void OpenDailyBonus(const OpenDailyBonusCommand&) {
    NewPresenter<DailyBonusWindowPresenter>()->ShowDailyBonusWindow();
  }
  // The rewards travel in the command, so the sender decides what the window shows.
  void OpenRetargetingReward(const OpenRetargetingRewardCommand& command) {
    NewPresenter<RetargetingRewardPresenter>()->Show(command.rewards);
  }
};

}  // namespace

// Neither subscriber is registered to run from the start.
void RegisterProgrammeGuiSubscribers(SubscriberList& list) {
  list.OnDemand<DailyBonusService>();
  list.OnDemand<ProgrammeWindowsOpener>();
}

// The types are template arguments, so the headers that declare them must be included above. The
// widgets and list items of a window are registered along with the window itself.
void RegisterProgrammeGuiComponents(ComponentList& list) {
  list.Add<BattlePassWindow, BattlePassHeaderWidget, BattlePassRewardItem>();
  list.Add<BattlePassDaysListWidget, BattlePassDayItem, BattlePassDayItemFinal, BattlePassDayStatusWidget>();
  list.Add<BattlePassDayRewardWidget, BattlePassDayRewardAnimationController, BattlePassDayListDecor>();
  list.Add<BattlePassQuestsListWidget, BattlePassTaskItem, BattlePassTaskDoneItem>();
  list.Add<BattlePassBuyDayWindow, BattlePassBuyDayItemWidget, BattlePassBuyDayItemRewardWidget>();
  list.Add<DailyBonusWindow, NormalDailyRewardCarouselItem, EliteDailyRewardCarouselItem>();
  list.Add<DailyRewardItem, DailyBonusProgressBar, RetargetingRewardWindow>();
}

}  // namespace rewards_gui
