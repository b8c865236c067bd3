/*
 * Adds the commands that synchronise the clock and control the server's timers to the caller's
 * command list.
 */
#include "core/commands/time/TimeCommands.h"

#include "core/commands/CommandList.h"

namespace commands {

void RegisterTimeCommands(CommandList& list) {
  list.Add<RKGameGetSyncTimeCommand>();
  list.Add<RKGameSyncTimeCommand>();
  list.Add<RKGamePlanTimerCommand>();
  list.Add<RKGameRemoveTimerCommand>();
  list.Add<RKGameCheckTimerCommand>();
}

}  // namespace commands
