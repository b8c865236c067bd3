#pragma once

#include "core/commands/Command.h"

namespace town {

// Copies the current data of the town's buildings into the view models that the city's screens show. If
// `registerNotifications` is true, new levels are remembered until the player has seen them.
struct SyncTownViewModelsCommand : Command<"town.trigger.sync_view_models"> {
  bool registerNotifications = true;
};

}  // namespace town
