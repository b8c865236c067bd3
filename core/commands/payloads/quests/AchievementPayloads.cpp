/*
 * Adds the achievement commands to the caller's list, the one for developers through
 * AddForDevelopers; RKAchievement isn't added, as it is only a part of the sync command.
 */
#include "core/commands/payloads/quests/AchievementPayloads.h"

#include "core/commands/CommandList.h"

namespace payloads {

void RegisterAchievementPayloads(CommandList& list) {
  list.Add<RKSyncAchievementsCommand>();
  list.Add<RKUpdateAchievementProgressByClientCommand>();
  list.Add<RKUpdateAchievementProgressByServerCommand>();
  list.Add<RKAchievementClaimCommand>();
  list.Add<RKCheckAchievementsCommand>();
  list.Add<RKGetAchievementsStatsCommand>();
  list.Add<RKAchievementsStatsCommand>();

  list.AddForDevelopers<RK_DEV_ChangeAchievementProgessCommand>();
}

}  // namespace payloads
