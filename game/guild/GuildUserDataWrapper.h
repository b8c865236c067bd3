#pragma once

#include <optional>

#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "core/commands/payloads/social/GuildEnums.h"

namespace guild {

// An entry in a list of guild members.
struct GuildUserDataWrapper {
  int64_t id = 0;
  Rank rank = Rank::member;
  std::optional<RKUserInfo> userInfo;  // empty until the server has sent it
  bool isMyProfile = false, isMyGuild = false;
};

}  // namespace guild
