#pragma once

#include <memory>

#include "core/commands/Command.h"
#include "core/commands/payloads/player/UserInfoPayloads.h"

namespace guild {

class GuildDataWrapper;

// These two open and close the guild's screen.
struct CreateGuildPresenterTrigger : Command<"presenter.trigger.create"> {
  bool isAutoShowMainPanel = false;
};
struct GuildPresenterExitTrigger : Command<"presenter.trigger.exit"> {};

// Another player's profile sends these, each after a CreateGuildPresenterTrigger that shows nothing. They are
// about that player and his guild.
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
