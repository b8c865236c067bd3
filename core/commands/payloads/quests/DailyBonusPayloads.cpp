/*
 * Adds the calendar's sync, page and claim commands to the caller's list, and the day duration
 * command through AddForDevelopers.
 */
#include "core/commands/payloads/quests/DailyBonusPayloads.h"

#include "core/commands/CommandList.h"

namespace payloads {

void RegisterDailyBonusPayloads(CommandList& list) {
  list.Add<RKDailyBonusSyncCommand>();
  list.Add<RKRequestChunkDailyBonusCommand>();
  list.Add<RKRecieveChunkDaysCommand>();
  list.Add<RKDailyBonusClaimedCommand>();

  list.AddForDevelopers<RK_DEV_ChangeDayDurationCommand>();
}

}  // namespace payloads
