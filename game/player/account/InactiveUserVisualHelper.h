#pragma once

#include <optional>

#include "core/commands/payloads/player/UserInfoPayloads.h"

namespace player {

ENUM(FreezeStage, int32_t, none = 0, starting, medium, freeze)

// A guild member who doesn't play for a long time gets a penalty. `realPercent` is the penalty now, and
// `futurePercent` is the next penalty if he stays away.
struct InactiveUserVisualInfo {
  double realPercent = 0, futurePercent = 0;
  FreezeStage freezeStage = FreezeStage::none;

  bool isInactive() const { return freezeStage != FreezeStage::none; }
  bool withFine() const { return freezeStage == FreezeStage::medium || freezeStage == FreezeStage::freeze; }
  bool willBeFreezedMore() const { return futurePercent > 0; }
};

struct InactiveUserVisualHelper {
  // Logs a warning and returns nothing if `info.stage` isn't a FreezeStage.
  static std::optional<InactiveUserVisualInfo> ParseToVisualInfo(const RKUserInfo::InactiveUserInfo& info);
};

}  // namespace player
