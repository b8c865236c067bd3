#pragma once

#include <string>

#include "core/commands/Command.h"

// The server's clock, and the timers that the server starts.
namespace commands {

void RegisterTimeCommands(CommandList& list);

// Asks for the server's time.
struct RKGameGetSyncTimeCommand : Command<"xserver.sync_time"> {};
struct RKGameSyncTimeCommand : SyncCommand<"xclient.sync.time", SyncOrder::System> {
  double srv_time = 0;  // in Unix seconds
  FIELDS(srv_time)
};
// The server's answer to IRKServerFacade::RequestFrontTime, in Unix seconds.
struct RKFrontSyncTimeCommand : Command<"internal.time.sync_front_time"> {
  double time = 0;
};

// The server starts a timer that ends at `time`.
struct RKGamePlanTimerCommand : Command<"xclient.plan_timer"> {
  std::string timer_id;
  int64_t time = 0;
  FIELDS(timer_id, time)
};
struct RKGameRemoveTimerCommand : Command<"xclient.remove_timer"> {
  std::string timer_id;
  FIELDS(timer_id)
};
// The timer has ended on the client: asks whether it has ended on the server, too.
struct RKGameCheckTimerCommand : Command<"xserver.check_timer"> {
  std::string timer_id;
  FIELDS(timer_id)
};

}  // namespace commands
