#pragma once

#include "libs/base/Enums.h"

namespace core {

// What the publisher counts. The names are the types of the events.
ENUM(TavrekStatEvent, int32_t, game_start = 0, game_reconnect, game_first_connect, kinsway_login_initiated,
     kinsway_login_success, kinsway_login_failed, dict_sync_started, dict_sync_success, dict_sync_failed,
     game_connection_started, game_connection_failed, game_connection_success, game_sync_started,
     game_sync_completed, game_pre_sync, game_sync_received, ui_flow, chat_flow, video_ad_flow, game_events,
     town_defence_battle_flow, push_flow, merge_start, merge_success, merge_failed,
     arrived_install_referrer_raw, arrived_adjust_partner, wagon_game_client_flow, customer_client_flow,
     runner_game_client_flow)

// What an event tells beside its own fields: device and account; the player's standing too; or the account
// alone.
ENUM(AnalyticRichData, int32_t, Default = 0, DefaultWithSessionData, Minimum)

}  // namespace core
