#pragma once

#include "gui/dungeons/replay/LogsPlayer.h"
namespace payloads {
struct RKDungeonLog;
}

namespace dungeons_gui {

class IDungeonLogicContextProvider;
using IDungeonActionPlayer = IActionPlayer<IDungeonLogicContextProvider>;

struct DungeonActionsFactory {
  // Returns the action that shows the record `log`. If the record can't be read, this is logged, and the
  // action completes at once.
  static std::shared_ptr<IDungeonActionPlayer> CreateFor(const RKDungeonLog& log);
};

}  // namespace dungeons_gui
