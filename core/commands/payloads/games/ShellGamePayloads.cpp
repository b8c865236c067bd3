/*
 * Adds the shell game's commands to the given list; RKShellGameData and its parts have no command
 * name and travel inside them.
 */
#include "core/commands/payloads/games/ShellGamePayloads.h"

#include "core/commands/CommandList.h"

namespace payloads {

void RegisterShellGamePayloads(CommandList& list) {
  list.Add<RKSyncShellGameCommand>();
  list.Add<RKShellGameStartCommand>();
  list.Add<RKShellGameStartedCommand>();
  list.Add<RKShellGameLootCommand>();
  list.Add<RKShellGameRollResult>();
  list.Add<RKShellGameRetryCommand>();
  list.Add<RKShellGameFinishCommand>();
  list.Add<RKShellGameRollDebugCommand>();
}

}  // namespace payloads
