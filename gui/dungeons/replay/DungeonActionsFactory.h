#pragma once

#include "gui/dungeons/replay/LogsPlayer.h"
namespace payloads {
struct RKDungeonLog;
}

namespace dungeons_gui {

class IDungeonLogicContextProvider;
using IDungeonActionPlayer = IActionPlayer<IDungeonLogicContextProvider>;

struct DungeonActionsFactory {
  // The action that shows this record. One that can't be shown, because it names what isn't there or has
  // another form, goes to the log and completes at once.
  static std::shared_ptr<IDungeonActionPlayer> CreateFor(const RKDungeonLog& log);
};

}  // namespace dungeons_gui
