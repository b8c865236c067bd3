#pragma once

#include "core/commands/Command.h"

namespace guild {

// The player enters the guild's screen, and leaves it.
struct CreateGuildPresenterTrigger : Command<"presenter.trigger.create"> {
  bool isAutoShowMainPanel = false;
};
struct GuildPresenterExitTrigger : Command<"presenter.trigger.exit"> {};

}  // namespace guild
