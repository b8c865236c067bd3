#pragma once

#include "libs/base/Enums.h"

namespace core {

// The events of the statistics. Their names are sent as the events' types.
ENUM(TavrekStatEvent, int32_t, game_start = 0, game_reconnect, game_first_connect, kinsway_login_initiated,
     kinsway_login_success, kinsway_login_failed, dict_sync_started, dict_sync_success, dict_sync_failed,
     game_connection_started, game_connection_failed, game_connection_success, game_sync_started,
     game_sync_completed, game_pre_sync, game_sync_received, ui_flow, chat_flow, video_ad_flow, game_events,
     town_defence_battle_flow, push_flow, merge_start, merge_success, merge_failed,
     arrived_install_referrer_raw, arrived_adjust_partner, wagon_game_client_flow, customer_client_flow,
     runner_game_client_flow)

// Which common data is added to an event. Default: device and account; DefaultWithSessionData: device,
// account and the player's progress; Minimum: only the account and the client's version.
ENUM(AnalyticRichData, int32_t, Default = 0, DefaultWithSessionData, Minimum)

}  // namespace core
