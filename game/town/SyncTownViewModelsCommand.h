#pragma once

#include "core/commands/Command.h"

namespace town {

// The city is about to be shown: its views take the buildings as they are now.
struct SyncTownViewModelsCommand : Command<"town.trigger.sync_view_models"> {
  bool registerNotifications = true;
};

}  // namespace town
