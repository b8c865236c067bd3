#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace payloads {
struct RKDungeonRun;
}

namespace dungeons {

class DungeonRoom;
class IPendingRunService;

// Whether skills and boosters have improved or worsened a value.
ENUM(BuffValueVisualState, int32_t, buffed = 0, debuffed, normal)

// The expected loot and duration of a run with the pending team.
struct RunForecast {
  int32_t reward = 0, maxReward = 0;  // for this team, and for a team that finds all checks easy
  BuffValueVisualState rewardState = BuffValueVisualState::normal;
  double duration = 0;
  BuffValueVisualState durationState = BuffValueVisualState::normal;

  bool operator==(const RunForecast&) const = default;

  // `run` is the offered run of the room.
  static RunForecast Of(const DungeonRoom& room, const RKDungeonRun& run, const IPendingRunService& team);
};

}  // namespace dungeons
