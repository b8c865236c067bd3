#pragma once

#include <vector>

#include "core/commands/Command.h"
#include "game/data/Reward.h"

namespace rewards_gui {

// Each command opens a window, for code that may not include the window's header.
struct OpenAchievementsCommand : Command<"gui.trigger.open_achievements"> {};
struct OpenDailyBonusCommand : Command<"gui.trigger.open_daily_bonus"> {};
struct OpenRetargetingRewardCommand : Command<"gui.trigger.open_retargeting_reward"> {
  std::vector<Reward> rewards;
};

}  // namespace rewards_gui
