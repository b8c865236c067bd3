#pragma once

#include "gui/core/Presenter.h"
#include "gui/guild/cells/GuildCells.h"

namespace guild_gui {

// Asks the player whether to remove a member from the guild. The listener of onKick removes him.
class GuildKickMemberPresenter final : public Presenter {
 public:
  Event<int64_t> onKick;
  void Init(int64_t userId, const RKUserInfo& userInfo, const GuildPtr& guild);
};

}  // namespace guild_gui
