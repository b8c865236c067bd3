/*
 * Opens the question about removing a member, and passes the window's confirmation on as onKick
 * together with that member's id.
 */
#include "gui/guild/management/GuildKickMemberPresenter.h"

#include "game/guild/GuildHelper.h"
#include "gui/guild/management/MemberWindows.h"

namespace guild_gui {

void GuildKickMemberPresenter::Init(int64_t userId, const RKUserInfo& userInfo, const GuildPtr& guild) {
  auto window = LoadWindow<GuildKickMemberWindow>();
  window->onKick.Add(this, [this, userId] { onKick.Raise(userId); });
  // If no rank is found, the user counts as a plain member.
  window->Init({.id = userId,
                .rank = GuildHelper::TryGetUserRank(guild.get(), userId).value_or(Rank::member),
                .userInfo = userInfo});
  window->Show();
}

}  // namespace guild_gui
