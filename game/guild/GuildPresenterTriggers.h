#pragma once

#include <memory>

#include "core/commands/Command.h"
#include "core/commands/payloads/player/UserInfoPayloads.h"

namespace guild {

class GuildDataWrapper;

// Creates the presenter of the guild's screen, and opens the screen if `isAutoShowMainPanel` is set.
struct CreateGuildPresenterTrigger : Command<"presenter.trigger.create"> {
  bool isAutoShowMainPanel = false;
};
// Closes the guild's screen.
struct GuildPresenterExitTrigger : Command<"presenter.trigger.exit"> {};

// MemberSettingsTrigger, InviteTrigger and GuildInfoTrigger open windows from another player's profile. The
// GuildPresenter handles them, so send a CreateGuildPresenterTrigger first.
struct MemberSettingsTrigger : Command<"gui.trigger.membersettings"> {
  int64_t userId = 0;
  RKUserInfo userInfo;
};
struct InviteTrigger : Command<"gui.trigger.invite"> {
  int64_t userId = 0;
  RKUserInfo userInfo;
  std::shared_ptr<GuildDataWrapper> guildDataWrapper;  // the user's current guild, or null
};
struct GuildInfoTrigger : Command<"gui.trigger.guildinfo"> {
  std::shared_ptr<GuildDataWrapper> guildDataWrapper;
};

}  // namespace guild
