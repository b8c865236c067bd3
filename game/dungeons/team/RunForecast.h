#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace payloads {
struct RKDungeonRun;
}

namespace dungeons {

class DungeonRoom;
class IPendingRunService;

// Whether skills and a consumable have improved or worsened a value of a run.
ENUM(BuffValueVisualState, int32_t, buffed = 0, debuffed, normal)

// The expected loot and duration of a run with the chosen team.
struct RunForecast {
  // The loot that this team finds, and the loot if all checks were easy for it.
  int32_t reward = 0, maxReward = 0;
  BuffValueVisualState rewardState = BuffValueVisualState::normal;
  double duration = 0;
  BuffValueVisualState durationState = BuffValueVisualState::normal;

  bool operator==(const RunForecast&) const = default;

  // `run` is the run that the server offers in the room.
  static RunForecast Of(const DungeonRoom& room, const RKDungeonRun& run, const IPendingRunService& team);
};

}  // namespace dungeons
