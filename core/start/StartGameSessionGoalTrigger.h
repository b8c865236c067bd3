#pragma once

#include "core/commands/BaseGoalTriggerCommand.h"

namespace core {

// The server knows that the player is in the game. It never leaves the client.
struct StartGameSessionGoalTrigger
    : commands::BaseGoalTriggerCommand<"goal.trigger.quest.start_game_session"> {};

}  // namespace core
