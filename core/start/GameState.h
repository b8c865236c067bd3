#pragma once

#include "libs/base/Enums.h"

namespace core {

// The steps of the way into the game. Their names are used in logs and statistics.
ENUM(GameState, int32_t, app_started = 0, reconnect, first_connect, login_started, update_requested,
     login_success, login_failed, dict_sync_started, dict_sync_success, dict_sync_failed,
     game_connection_started, game_connection_failed, game_connection_success, game_pre_sync,
     game_sync_started, game_sync_received, game_sync_completed, sync_parse_failed)

}  // namespace core
