#pragma once

#include <optional>

#include "core/commands/payloads/player/UserInfoPayloads.h"

namespace player {

ENUM(FreezeStage, int32_t, none = 0, starting, medium, freeze)

// What the guild's windows show of a member who stays away: the share of his worth that is frozen now, and
// the share that will be frozen next.
struct InactiveUserVisualInfo {
  double realPercent = 0, futurePercent = 0;
  FreezeStage freezeStage = FreezeStage::none;

  bool isInactive() const { return freezeStage != FreezeStage::none; }
  bool withFine() const { return freezeStage == FreezeStage::medium || freezeStage == FreezeStage::freeze; }
  bool willBeFreezedMore() const { return futurePercent > 0; }
};

struct InactiveUserVisualHelper {
  // Empty, and a line in the log, for an unknown stage.
  static std::optional<InactiveUserVisualInfo> ParseToVisualInfo(const RKUserInfo::InactiveUserInfo& info);
};

}  // namespace player
