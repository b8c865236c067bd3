/*
 * Registers the full sync, the push of further numbers and the client's usage report.
 */
#include "core/commands/chance/RandomPoolCommands.h"

#include "core/commands/CommandList.h"

namespace commands {

void RegisterRandomPoolCommands(CommandList& list) {
  list.Add<RKRndPoolSyncCommand>();
  list.Add<RKRndPoolPushCommand>();
  list.Add<RKRndPoolUseCommand>();
}

}  // namespace commands
