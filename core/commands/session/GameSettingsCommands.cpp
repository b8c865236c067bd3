/*
 * Adds the two commands that carry the player's RKGameSettings, one for each direction, to the
 * command list.
 */
#include "core/commands/session/GameSettingsCommands.h"

#include "core/commands/CommandList.h"

namespace commands {

void RegisterGameSettingsCommands(CommandList& list) {
  list.Add<RKSyncGameSettings>();
  list.Add<RKUpdateGameSettings>();
}

}  // namespace commands
