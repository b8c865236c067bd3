#pragma once

#include "core/commands/BaseGoalTriggerCommand.h"

namespace core {

// Tells goals like "play three sessions" that another session has begun.
struct StartGameSessionGoalTrigger
    : commands::BaseGoalTriggerCommand<"goal.trigger.quest.start_game_session"> {};

}  // namespace core
