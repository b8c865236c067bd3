#pragma once

#include "core/commands/Command.h"

namespace town {

// Sent when a screen shows buildings anew: the view models take over the buildings' present levels.
struct SyncTownViewModelsCommand : Command<"town.trigger.sync_view_models"> {
  bool registerNotifications = true;
};

}  // namespace town
