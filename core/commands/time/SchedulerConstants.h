#pragma once

#include <string>
#include <string_view>

#include "game/data/CharacterType.h"
#include "libs/base/Text.h"

namespace commands {

// The names of timers that several features use.
struct SchedulerConstants {
  // For a dungeon run, a furniture upgrade or the extension of a map.
  static std::string GetRunTimerName(uint32_t runId) { return Format("run_{0}", runId); }
  static std::string GetRunTimerName(std::string_view runKey) { return Format("run_{0}", runKey); }
  // For a character who is resting or working.
  static std::string GetCharacterStateName(uint32_t characterId, data::CharacterType characterType) {
    return Format("c_state_{0}_{1}", characterType, characterId);
  }
};

}  // namespace commands
