#pragma once

#include "libs/base/Enums.h"

namespace commands {

// The servers of the game: the main one (Game), and those of single features. The login uses these names.
ENUM(BackName, int32_t, Game = 0, UserInfo, Chat, Clan, WagonGame, Runner)

}  // namespace commands
