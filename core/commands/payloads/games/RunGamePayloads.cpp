/*
 * Adds the run's commands to the given list, requests and server messages alike. Data types such
 * as RKOfflineStash have no command name of their own and travel as fields of these commands, so
 * they aren't added.
 */
#include "core/commands/payloads/games/RunGamePayloads.h"

#include "core/commands/CommandList.h"

namespace payloads {

void RegisterRunGamePayloads(CommandList& list) {
  list.Add<RKRunGameInitRunSessionCommand>();
  list.Add<RKRunGameInitedCommand>();
  list.Add<RKRunGameSegmentCommand>();
  list.Add<RKRunGameStartEncounterCommand>();
  list.Add<RKRunGameFinishEncounterCommand>();
  list.Add<RKRunGameUseAbility>();
  list.Add<RKRunGameChangePartyCommand>();
  list.Add<RKRunGamePartyChangedCommand>();
  list.Add<RKRunGamePartyChangedErrorCommand>();
  list.Add<RKStartFastTravelCommand>();
  list.Add<RKFinishFastTravelCommand>();
  // Carries the run's progress and rewards together; some messages below, such as
  // RKRunGameOfflineStashCommand, bring just one of its fields.
  list.Add<RKRunGameSyncMetaCommand>();
  list.Add<RKRunnerGameMetaUpdateProgress>();
  list.Add<RKRunnerGameMetaProgressionClaim>();
  list.Add<RKRunGameRewardsStash>();
  list.Add<RKRunGameClaimStashCommand>();
  list.Add<RKRunGameOfflineStashCommand>();
  list.Add<RKRunGameClearOfflineStashCommand>();
  list.Add<RKRunGameOfflineStatsMetaCommand>();
  list.Add<RKUpdateAdRewardsCommand>();
  list.Add<RKTryBuyFastTravelCommand>();
  list.Add<RKRunUpdateFastTravelCommand>();

  // Developer commands go in through their own method, apart from those of the game itself.
  list.AddForDevelopers<RK_Dev_RunGameReset>();
  list.AddForDevelopers<RK_Dev_RunGameSetPosition>();
  list.AddForDevelopers<RK_Dev_RunnerSetGlobalProgress>();
  list.AddForDevelopers<RK_DEV_RunGameOfflineModeSimulateCommand>();
}

}  // namespace payloads
