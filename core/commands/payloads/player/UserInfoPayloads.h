#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/LongAsText.h"
#include "core/commands/payloads/player/CustomisationPayloads.h"

// Public information about players, from BackName::UserInfo.
namespace payloads {

void RegisterUserInfoPayloads(CommandList& list);

struct RKUserInfo {
  // The penalty for a guild member who doesn't play for a long time: now, and the next one if he stays away.
  struct InactiveUserInfo {
    std::string stage;
    double freeze_percent = 0, next_percent = 0;
    FIELDS(stage, freeze_percent, next_percent)
  };

  std::string status;
  double last_online = 0;
  int32_t level = 0, prestige = 0;
  std::string nickname;
  std::string last_version;  // the version of the player's client: "1.2.3"
  double town_progress = 0;
  LongAsText networth;
  int32_t blueprints_count = 0, customers_limit = 0;
  std::vector<RKSyncCustomisatonPartItem> avatar;
  std::string avatar_ref;  // identifies the player's photo
  std::optional<int64_t> guild_id;
  std::string guild_name;
  uint64_t guild_helps = 0;
  std::optional<InactiveUserInfo> player_inactivity;
  FIELDS(status, last_online, level, prestige, nickname, last_version, town_progress, networth,
         blueprints_count, customers_limit, avatar, avatar_ref, guild_id, guild_name, guild_helps,
         player_inactivity)

  bool IsOnline() const { return status == "online"; }
  bool isInactive() const { return player_inactivity && player_inactivity->stage != "none"; }
  bool isInactiveWithFine() const { return player_inactivity && player_inactivity->freeze_percent > 0; }
};
struct RKGetUserInfoCommand : Command<"xserver.get_user_info"> {
  std::vector<int64_t> ids;
  FIELDS(ids)
};
struct RKUserInfosCommand : Command<"xclient.user_info"> {
  std::optional<OrderedMap<int64_t, RKUserInfo>> user_info;
  FIELDS(user_info)
};

struct RKUserSearchCommand : Command<"xserver.user_search"> {
  std::string name;
  int32_t page = 0;
  int32_t search_by_my_geo = 0;  // 1: only in the player's region
  FIELDS(name, page, search_by_my_geo)
};
// The players that were found, by user id.
struct RKGetUserSearchCommand : Command<"xclient.user_search"> {
  OrderedMap<std::string, RKUserInfo> data;
  FIELDS(data)
};

struct RKUpdateUserNickName : Command<"xserver.update_player_nickname"> {
  std::string name;
  FIELDS(name)
};
// The answer to RKUpdateUserNickName.
struct RKGetUpdateUserNickName : Command<"xclient.player.update_nickname"> {
  int32_t success = 0;  // 1 means success
  std::string new_nickname;
  int32_t error_code = 0;
  std::string error_msg;
  FIELDS(success, new_nickname, error_code, error_msg)
};

// ---- guild members who are inactive

struct RKInactiveUserInfo {
  int64_t user_id = 0, guild_id = 0;
  double percent = 0, next_percent = 0;
  std::string stage;
  FIELDS(user_id, guild_id, percent, next_percent, stage)
};
struct RKInactiveUserInfosCommand : Command<"xclient.inactive_players"> {
  OrderedMap<int64_t, RKInactiveUserInfo> data;
  FIELDS(data)
};
struct RKUserInactivityChangedCommand : Command<"xclient.player_inactivity"> {
  std::optional<RKInactiveUserInfo> data;
  FIELDS(data)
};

struct VersionHelper {
  // Converts a version to a number, so that versions can be compared: "1.2.3" is 10203. A part that isn't a
  // number counts as 0.
  static uint32_t ToInt(std::string_view version);
};

}  // namespace payloads
