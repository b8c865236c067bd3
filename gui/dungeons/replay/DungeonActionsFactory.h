#pragma once

#include "gui/dungeons/replay/LogsPlayer.h"
namespace payloads {
struct RKDungeonLog;
}

namespace dungeons_gui {

class IDungeonLogicContextProvider;
using IDungeonActionPlayer = IActionPlayer<IDungeonLogicContextProvider>;

struct DungeonActionsFactory {
  // The action that shows this record. A record that can't be shown, because it names something unknown or
  // has another form, is logged, and its action completes at once.
  static std::shared_ptr<IDungeonActionPlayer> CreateFor(const RKDungeonLog& log);
};

}  // namespace dungeons_gui
