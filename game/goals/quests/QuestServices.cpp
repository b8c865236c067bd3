/*
 * Binds the quest and achievement interfaces to their classes in the container, and lists which of
 * these services subscribe to commands.
 */
#include "game/goals/quests/QuestServices.h"

#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "game/goals/achievements/AchievementManager.h"
#include "game/goals/achievements/AchievementsHelper.h"
#include "game/goals/quests/QuestService.h"
#include "game/goals/quests/QuestsCoolDownService.h"
#include "game/goals/quests/QuestsObjectivesGoalManager.h"
#include "game/goals/quests/display/QuestActivityPendingService.h"

namespace goals {

void QuestServices::RegisterServices(core::IIoC& ioc) {
  // Registered under its own type, because the constructor of QuestService asks for the class
  // itself.
  ioc.Register<QuestsObjectivesGoalManager, QuestsObjectivesGoalManager>();
  ioc.Register<IQuestService, QuestService>();
  ioc.Register<QuestsCoolDownService, QuestsCoolDownService>();
  ioc.Register<IQuestActivityPendingService, QuestActivityPendingService>();
  ioc.Register<IAchievementManager, AchievementManager>();
  ioc.Register<IAchievementsHelper, AchievementsHelper>();
}

// The goal manager and AchievementsHelper are registered above but not listed here. A new service
// that handles commands needs a line in both functions.
void RegisterQuestSubscribers(commands::SubscriberList& list) {
  list.AtStart<IQuestService, QuestService>();
  list.AtStart<QuestsCoolDownService, QuestsCoolDownService>();
  list.AtStart<IQuestActivityPendingService>();
  list.AtStart<IAchievementManager, AchievementManager>();
}

}  // namespace goals
