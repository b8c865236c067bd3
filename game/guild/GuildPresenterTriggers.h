#pragma once

#include <memory>

#include "core/commands/Command.h"
#include "core/commands/payloads/player/UserInfoPayloads.h"

namespace guild {

class GuildDataWrapper;

// The player enters the guild's screen, and leaves it.
struct CreateGuildPresenterTrigger : Command<"presenter.trigger.create"> {
  bool isAutoShowMainPanel = false;
};
struct GuildPresenterExitTrigger : Command<"presenter.trigger.exit"> {};

// Sent from another player's profile, each after a CreateGuildPresenterTrigger that shows nothing. The guild
// is that player's.
struct MemberSettingsTrigger : Command<"gui.trigger.membersettings"> {
  int64_t userId = 0;
  RKUserInfo userInfo;
};
struct InviteTrigger : Command<"gui.trigger.invite"> {
  int64_t userId = 0;
  RKUserInfo userInfo;
  std::shared_ptr<GuildDataWrapper> guildDataWrapper;  // or null
};
struct GuildInfoTrigger : Command<"gui.trigger.guildinfo"> {
  std::shared_ptr<GuildDataWrapper> guildDataWrapper;
};

}  // namespace guild
