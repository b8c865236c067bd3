/*
 * Puts each command struct of SessionCommands.h into the command list by its type, one line per
 * struct.
 */
#include "core/commands/session/SessionCommands.h"

#include "core/commands/CommandList.h"

namespace commands {

void RegisterSessionCommands(CommandList& list) {
  list.Add<RKGameStartCommand>();
  list.Add<RKCompleteSessionStart>();
  list.Add<RKReSyncCommand>();
  list.Add<RKSyncReceivedCommand>();
  list.Add<RKSyncEndCommand>();
  list.Add<RKTransactionCommit>();
  list.Add<RKTransactionRollback>();
  list.Add<RKPingCommand>();
  list.Add<RKPongCommand>();
  list.Add<RKAppUpdateCommand>();
  list.Add<RKUserBanInfoCommand>();
  list.Add<RKGlobalParametersSyncCommand>();
  list.Add<RKSrvSyncCommand>();
  list.Add<RKSendPulseCommand>();
  list.Add<RKPrepareRebootCommand>();
  // These two go through AddForDevelopers instead of Add, which keeps them apart from the commands
  // of the normal game.
  list.AddForDevelopers<RK_Dev_BuyOffer>();
  list.AddForDevelopers<RK_Dev_GetOfferList>();
}

}  // namespace commands
