/*
 * Adds the battle pass commands to the caller's list: first the sync, day, claim and offer
 * commands, then the four that change a pass for developers, which go through AddForDevelopers.
 */
#include "core/commands/payloads/quests/BattlePassPayloads.h"

#include "core/commands/CommandList.h"

namespace payloads {

void RegisterBattlePassPayloads(CommandList& list) {
  list.Add<RKSyncBattlePassCommand>();
  list.Add<RKBattlePassTryNewDay>();
  list.Add<RKBattlePassNewDay>();
  list.Add<RKBattlePassClaimDayReward>();
  list.Add<RKBattlePassClaimMainReward>();
  list.Add<RKBattlePassRequestDailyOffer>();

  list.AddForDevelopers<RK_Dev_BattlePassCompleteQuests>();
  list.AddForDevelopers<RK_Dev_BattlePassReset>();
  list.AddForDevelopers<RK_Dev_BattlePassSetPremium>();
  list.AddForDevelopers<RK_Dev_BattlePassSkipDay>();
}

}  // namespace payloads
