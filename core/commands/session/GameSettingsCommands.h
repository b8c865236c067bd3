#pragma once

#include "core/commands/Command.h"
#include "core/commands/session/RKGameSettings.h"

namespace commands {

void RegisterGameSettingsCommands(CommandList& list);

// What the server keeps of the player's settings; and what he has changed.
struct RKSyncGameSettings : SyncCommand<"xclient.sync_player", SyncOrder::General> {
  RKGameSettings data;
  FIELDS(data)
};
struct RKUpdateGameSettings : Command<"xserver.update_player_settings"> {
  RKGameSettings data;
  FIELDS(data)
};

}  // namespace commands
