#pragma once

#include <optional>
#include <string>

#include "core/commands/Command.h"

// What the command layer and the start-up flow tell the game server, and hear from it.
namespace commands {

void RegisterSessionCommands(CommandList& list);

// The client is connected and its services wait for their state.
struct RKGameStartCommand : Command<"xserver.game_start"> {
  int32_t some_arg2 = 0, some_arg1 = 0;  // the server wants them, and reads neither
  FIELDS(some_arg2, some_arg1)
};
// The player has been in the game for a moment.
struct RKCompleteSessionStart : Command<"xserver.game_start_finish"> {};
// Asks for the whole state again.
struct RKReSyncCommand : Command<"xserver.total_sync"> {};

// The whole state is about to come, and has come.
struct RKSyncReceivedCommand : Command<"xclient.sync.begin"> {};
struct RKSyncEndCommand : Command<"xclient.sync.end"> {};

// How a transaction ended. The arguments of a rollback may tell an error.
struct RKTransactionCommit : Command<"xclient.transaction_commit"> {};
struct RKTransactionRollback : Command<"xclient.transaction_rollback"> {};

// Measures the way to the server; the answer has the same key.
struct RKPingCommand : Command<"xserver.game_ping"> {
  uint32_t key = 0;
  FIELDS(key)
};
struct RKPongCommand : Command<"xclient.game_pong"> {
  uint32_t key = 0;
  FIELDS(key)
};

// This client is too old for the server.
struct RKAppUpdateCommand : Command<"xclient.user.low_version_info"> {
  std::string required_version;
  FIELDS(required_version)
};
// The player is banned, for good or until a server time.
struct RKUserBanInfoCommand : Command<"xclient.user.ban_info"> {
  std::optional<double> expired_at;
  std::string reason;
  FIELDS(expired_at, reason)
};

// How much the player has played and paid so far, for the statistics.
struct RKGlobalParametersSyncCommand
    : SyncCommand<"xclient.sync.stat_global_parameters", SyncOrder::General> {
  int64_t played_total = 0;
  int32_t runner_bosses_killed = 0;
  int32_t payment_count = 0;
  FIELDS(played_total, runner_bosses_killed, payment_count)
};

// The key of the player's journal on the server, for reports of errors.
struct RKSrvSyncCommand : SyncCommand<"xclient.sync.srv", SyncOrder::System> {
  std::string journal_hkey;
  FIELDS(journal_hkey)
};
// The player is still there.
struct RKSendPulseCommand : Command<"xserver.send_pulse"> {};
// When the server will restart, and in how many seconds that is.
struct RKPrepareRebootCommand : Command<"xclient.srv.prepare_reboot"> {
  double reboot_at = 0, remain = 0;
  FIELDS(reboot_at, remain)
};

// Developers buy without paying.
struct RK_Dev_BuyOffer : Command<"xserver.dev_buy_offer"> {
  std::string ident;
  FIELDS(ident)
};
struct RK_Dev_GetOfferList : Command<"xserver.dev_get_offer_list"> {};

}  // namespace commands
