/*
 * Turns the stage and percentages that the server sends for an inactive user into values for
 * display.
 */
#include "game/player/account/InactiveUserVisualHelper.h"

#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace player {

std::optional<InactiveUserVisualInfo> InactiveUserVisualHelper::ParseToVisualInfo(
    const RKUserInfo::InactiveUserInfo& info) {
  std::optional<FreezeStage> stage = ParseEnum<FreezeStage>(info.stage);
  // The text must be the exact name of a stage or a number, so a text that ParseEnum accepts in
  // another spelling is still refused.
  if (!stage || (NameOf(*stage) != info.stage && !ParseNumber<int32_t>(info.stage))) {
    CustomLog::LogWarning("Cant parse stage to enum FreezeStage");
    return std::nullopt;
  }
  switch (*stage) {
    case FreezeStage::none:
      return InactiveUserVisualInfo();
    case FreezeStage::starting:
      // No penalty applies yet at this stage, so the current one is set to 0 whatever
      // `info.freeze_percent` says.
      return InactiveUserVisualInfo{0, info.next_percent, *stage};
    case FreezeStage::medium:
    case FreezeStage::freeze:
      return InactiveUserVisualInfo{info.freeze_percent, info.next_percent, *stage};
  }
  CustomLog::LogWarning("Undefined  FreezeStage! ");
  return std::nullopt;
}

}  // namespace player
