#pragma once

#include "libs/base/Enums.h"

namespace commands {

// The back ends of the game server, with the names that the login uses for them.
ENUM(BackName, int32_t, Game = 0, UserInfo, Chat, Clan, WagonGame, Runner)

}  // namespace commands
