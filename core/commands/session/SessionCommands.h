#pragma once

#include <optional>
#include <string>

#include "core/commands/Command.h"

// Commands between the game server and the client's start-up flow and command layer.
namespace commands {

void RegisterSessionCommands(CommandList& list);

// The client is connected, and its services are ready for the player's state.
struct RKGameStartCommand : Command<"xserver.game_start"> {
  int32_t some_arg2 = 0, some_arg1 = 0;  // the server requires these two but ignores their values
  FIELDS(some_arg2, some_arg1)
};
// The start is complete, and the player has been in the game for a moment.
struct RKCompleteSessionStart : Command<"xserver.game_start_finish"> {};
// Asks the server to send the player's whole state again.
struct RKReSyncCommand : Command<"xserver.total_sync"> {};

// The server begins to send the player's whole state.
struct RKSyncReceivedCommand : Command<"xclient.sync.begin"> {};
// The server has sent the player's whole state.
struct RKSyncEndCommand : Command<"xclient.sync.end"> {};

// The server has accepted a request.
struct RKTransactionCommit : Command<"xclient.transaction_commit"> {};
// The server has refused a request. The arguments may be an RKBaseErrorCommand.
struct RKTransactionRollback : Command<"xclient.transaction_rollback"> {};

// The server answers with an RKPongCommand with the same key. The client measures the time.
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
// The player is banned until `expired_at` (server time), or forever if there is no such time.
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

// A key that the client adds to its error reports.
struct RKSrvSyncCommand : SyncCommand<"xclient.sync.srv", SyncOrder::System> {
  std::string journal_hkey;
  FIELDS(journal_hkey)
};
// Tells the server that the client is still running.
struct RKSendPulseCommand : Command<"xserver.send_pulse"> {};
// The time at which the server will restart, and the seconds until then.
struct RKPrepareRebootCommand : Command<"xclient.srv.prepare_reboot"> {
  double reboot_at = 0, remain = 0;
  FIELDS(reboot_at, remain)
};

// For developers: buys an offer without paying.
struct RK_Dev_BuyOffer : Command<"xserver.dev_buy_offer"> {
  std::string ident;
  FIELDS(ident)
};
struct RK_Dev_GetOfferList : Command<"xserver.dev_get_offer_list"> {};

}  // namespace commands
