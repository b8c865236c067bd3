#pragma once

#include <optional>

#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "core/commands/payloads/social/GuildEnums.h"

namespace guild {

// A member in a list.
struct GuildUserDataWrapper {
  int64_t id = 0;
  Rank rank = Rank::member;
  std::optional<RKUserInfo> userInfo;  // none until the server has told
  bool isMyProfile = false, isMyGuild = false;
};

}  // namespace guild
