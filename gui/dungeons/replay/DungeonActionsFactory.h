#pragma once

#include "gui/dungeons/replay/LogsPlayer.h"
namespace payloads {
struct RKDungeonLog;
}

namespace dungeons_gui {

class IDungeonLogicContextProvider;
using IDungeonActionPlayer = IActionPlayer<IDungeonLogicContextProvider>;

struct DungeonActionsFactory {
  // The action that shows this record. If the record has an unknown name or form, an error is logged, and the
  // action completes at once.
  static std::shared_ptr<IDungeonActionPlayer> CreateFor(const RKDungeonLog& log);
};

}  // namespace dungeons_gui
