#pragma once

#include "core/commands/Command.h"
#include "core/commands/session/RKGameSettings.h"

namespace commands {

void RegisterGameSettingsCommands(CommandList& list);

// The settings that the server has stored for the player.
struct RKSyncGameSettings : SyncCommand<"xclient.sync_player", SyncOrder::General> {
  RKGameSettings data;
  FIELDS(data)
};
struct RKUpdateGameSettings : Command<"xserver.update_player_settings"> {
  RKGameSettings data;
  FIELDS(data)
};

}  // namespace commands
