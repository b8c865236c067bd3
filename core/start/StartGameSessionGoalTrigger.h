#pragma once

#include "core/commands/BaseGoalTriggerCommand.h"

namespace core {

// Sent within the client when the server knows that the player is in the game.
struct StartGameSessionGoalTrigger
    : commands::BaseGoalTriggerCommand<"goal.trigger.quest.start_game_session"> {};

}  // namespace core
