#pragma once

#include "core/commands/Command.h"

namespace town {

// Updates the view models of the town's buildings. With `registerNotifications`, new levels are remembered
// until the player has seen them.
struct SyncTownViewModelsCommand : Command<"town.trigger.sync_view_models"> {
  bool registerNotifications = true;
};

}  // namespace town
