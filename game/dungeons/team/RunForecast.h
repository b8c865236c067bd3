#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace payloads {
struct RKDungeonRun;
}

namespace dungeons {

class DungeonRoom;
class IPendingRunService;

// Whether skills and boosters have made a number better or worse.
ENUM(BuffValueVisualState, int32_t, buffed = 0, debuffed, normal)

// What the checks of a run will yield with the pending team, and how long it will take.
struct RunForecast {
  int32_t reward = 0, maxReward = 0;  // with this team, and with one for which all is easy
  BuffValueVisualState rewardState = BuffValueVisualState::normal;
  double duration = 0;
  BuffValueVisualState durationState = BuffValueVisualState::normal;

  bool operator==(const RunForecast&) const = default;

  // `run` is the one on offer for the room.
  static RunForecast Of(const DungeonRoom& room, const RKDungeonRun& run, const IPendingRunService& team);
};

}  // namespace dungeons
