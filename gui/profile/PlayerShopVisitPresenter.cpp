/*
 * Fills the visit window with the owner's avatar, profile and guild, and shows it only after that.
 * The window's return event is passed on as `onReturn`, so listeners need to know only this
 * presenter.
 */
#include "gui/profile/PlayerShopVisitPresenter.h"

#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "game/guild/GuildDataWrapper.h"
#include "game/guild/GuildHelper.h"
#include "gui/profile/PlayerShopVisitWindow.h"
#include "gui/profile/ProfileWidgets.h"

namespace profile_gui {

using guild::GuildHelper;

void PlayerShopVisitPresenter::ShowWindow(int64_t id, const RKUserInfo& userInfo,
                                          const guild::GuildDataWrapper* guildInfo) {
  auto window = LoadWindow<PlayerShopVisitWindow>();
  window->SetPlayerAvatar(id, userInfo.avatar_ref);
  window->SetProfileData(ProfileOf(id, userInfo, _time.GetTime()));
  // A guild id alone isn't enough, because the name and rank come from `guildInfo`. If no rank is
  // found for the owner, he is shown as a plain member.
  if (guildInfo && userInfo.guild_id)
    window->SetGuildData(guildInfo->data().name,
                         GuildHelper::TryGetUserRank(guildInfo, id).value_or(Rank::member),
                         GuildHelper::IsMyGuild(*userInfo.guild_id));
  else
    window->SetNoGuild();
  window->onReturnFromNeighbor.Add(this, [this] { onReturn.Raise(); });
  window->Show();
}

}  // namespace profile_gui
