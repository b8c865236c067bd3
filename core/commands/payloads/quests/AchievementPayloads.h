/*
 * Carries achievement progress both ways between client and server: the client reports what it
 * counts by ident, and gets progress and status back, either for a whole map or for one
 * achievement.
 */
#pragma once

#include <optional>
#include <string>

#include "core/commands/Command.h"
#include "core/commands/payloads/quests/RewardProgrammeEnums.h"

namespace payloads {

void RegisterAchievementPayloads(CommandList& list);

struct RKAchievement {
  using Status = AchievementStatus;

  Status status = Status::Active;
  int32_t progress = 0, goal = 0;
  FIELDS(status, progress, goal)
};
struct RKSyncAchievementsCommand : SyncCommand<"xclient.sync.achievements", SyncOrder::General> {
  // RKAchievement has no ident of its own, so the key alone tells which achievement an entry
  // describes.
  OrderedMap<std::string, RKAchievement> data;
  FIELDS(data)
};
// Reports the progress of an achievement that the client counts.
struct RKUpdateAchievementProgressByClientCommand : Command<"xserver.achievement_update"> {
  std::string ident;
  int32_t value = 0;
  FIELDS(ident, value)
};
// Brings the new progress and status of one achievement but not its goal, which is a field of
// RKAchievement.
struct RKUpdateAchievementProgressByServerCommand : Command<"xclient.achievements_update"> {
  std::string ident;
  int32_t progress = 0;
  AchievementStatus status = AchievementStatus::Active;
  FIELDS(ident, progress, status)
};
struct RKAchievementClaimCommand : Command<"xserver.achievement_claim"> {
  std::string ident;
  FIELDS(ident)
};
struct RKCheckAchievementsCommand : Command<"xserver.achievement_check"> {};
// Asks the back end BackName::UserInfo what share of all players has each achievement.
struct RKGetAchievementsStatsCommand : Command<"xserver.get_achievements_stats"> {};
// The answer to RKGetAchievementsStatsCommand.
struct RKAchievementsStatsCommand : Command<"xclient.achievements_stats"> {
  // None differs from a share of 0, so test the optional before reading it.
  OrderedMap<std::string, std::optional<float>> data;
  FIELDS(data)
};
struct RK_DEV_ChangeAchievementProgessCommand : Command<"xserver.dev_achievement_change_progess"> {
  std::string ident;
  int64_t value = 0;
  FIELDS(ident, value)
};

}  // namespace payloads
