/*
 * Connects the guild window to the guild, user and player services. ShowGuildInfo loads the
 * window, subscribes to the services and asks for the guild by its id. The answer arrives in
 * InitGuildInfo, which fills the window, the buildings tab and the member rows, and then requests
 * the members' user data. That data comes later through OnUsersDataUpdated and is merged into the
 * rows already shown.
 */
#include "gui/guild/info/GuildInfoPresenter.h"

#include <algorithm>

#include "game/guild/GuildHelper.h"
#include "game/guild/GuildInvites.h"
#include "game/player/IPlayerManager.h"
#include "game/player/IUserInfoService.h"
#include "game/player/PlayerModel.h"
#include "gui/guild/info/GuildInfoWindow.h"

namespace guild_gui {

void GuildInfoPresenter::ShowGuildInfo(int64_t id) {
  _id = id;
  _window = LoadWindow<GuildInfoWindow>();
  _members.Init(_window->membersCarousel);
  _members.On(&GuildMemberViewItem::onShowMore,
              [](const GuildUserDataWrapper& member) { ShowProfile(member.id); });
  _buildingsTab.Initialise(_window);
  // The listener gets its own copy of the pointer, which stays valid even if `_shown` is replaced
  // while the event runs. `_shown` is read at the click, so the copy is of the guild shown last.
  _window->onJoinClick.Add(this, [this] { OnShowJoinGuild.Raise(GuildPtr(_shown)); });
  _window->onChangeSettingsClick.Add(this, [this] { OnShowEditGuild.Raise(GuildPtr(_shown)); });

  _guild.onGetGuildInfo.Add(this, &GuildInfoPresenter::InitGuildInfo);
  _guild.onGuildInfoUpdate.Add(this, &GuildInfoPresenter::UpdateGuildInfo);
  _guild.onJoinGuildSuccess.Add(this, &GuildInfoPresenter::InitGuildInfo);
  for (Event<int64_t>* change : {&_guild.onGetNewMember, &_guild.onLeaveMember})
    change->Add(this, [this](int64_t) { UpdateGuildInfo(); });
  _guild.onChangeRank.Add(this, &GuildInfoPresenter::UpdateMemberRank);
  _users.onCustomUsersUpdated.AddListener(this, &GuildInfoPresenter::OnUsersDataUpdated);
  // The request comes after the subscriptions, so that even an immediate answer finds its handler.
  _guild.GetGuildById(id);
  _window->Show();
}

void GuildInfoPresenter::CloseGuildInfo() { CloseAtOnce(_window); }

// Does nothing if the player has no guild. If the window shows another guild, InitGuildInfo drops
// the call because the ids differ.
void GuildInfoPresenter::UpdateGuildInfo() {
  if (GuildPtr own = _guild.userGuild()) InitGuildInfo(own);
}

void GuildInfoPresenter::InitGuildInfo(const GuildPtr& guild) {
  // Several events lead here, and their guild needn't be the one on screen. If guild 7 is shown,
  // an update of guild 3 is ignored.
  if (!_window || guild->data().id != _id) return;
  _shown = guild;
  const bool isOwn = GuildHelper::IsMyGuild(_id);
  // Each lock is true if it stops the player from joining. With a min_level of 10, level 9 is
  // locked and level 10 isn't. For the player's own guild the locks have no visible effect, since
  // the join button is hidden.
  _window->Init(
      *guild, isOwn,
      {.type = guild->guildType() == GuildType::private_ && !_guild.invites().HaveExistGuildInvite(_id),
       .level = _player.GetPlayer().level() < int64_t(guild->data().min_level),
       .members = guild->isFull()});
  if (isOwn)
    _buildingsTab.ShowMyClanBuildings();
  else
    _buildingsTab.ShowClanBuildings(guild);

  std::vector<GuildUserDataWrapper> rows;
  for (const auto& [id, rank] : guild->members()) {
    rows.push_back({.id = id, .rank = rank, .isMyProfile = id == _users.currentUserId(), .isMyGuild = isOwn});
    if (const RKUserInfo* known = _users.GetUserByUID(id)) rows.back().userInfo = *known;
  }
  // Members of equal rank keep the order they have in the guild.
  std::ranges::stable_sort(rows, {}, &GuildUserDataWrapper::rank);
  _members.Show(std::move(rows));
  // Must follow Show, because OnUsersDataUpdated looks for the users among the carousel's rows. An
  // answer that came before them would be lost.
  _users.UpdateCustomUsersInfo(guild->memberIds());
}

// Changes the rank in the member's row, without sorting the rows again.
void GuildInfoPresenter::UpdateMemberRank(int64_t userId, Rank newRank) {
  if (!_window || !GuildHelper::IsMyGuild(_id)) return;
  std::vector<GuildUserDataWrapper> rows = _members.items();
  for (GuildUserDataWrapper& row : rows)
    if (row.id == userId) row.rank = newRank;
  _members.Show(std::move(rows));
  // The player may have gained or lost the right to change the guild's settings.
  _window->Init(*_guild.userGuild(), true, {});
}

// Works on a copy of the rows and shows it again only if the update concerns at least one member,
// so news about other users doesn't rebuild the list.
void GuildInfoPresenter::OnUsersDataUpdated(const OrderedMap<int64_t, RKUserInfo>& users) {
  if (!_window) return;
  std::vector<GuildUserDataWrapper> rows = _members.items();
  bool hasNews = false;
  for (GuildUserDataWrapper& row : rows)
    if (const RKUserInfo* info = users.Find(row.id)) {
      row.userInfo = *info;
      hasNews = true;
    }
  if (hasNews) _members.Show(std::move(rows));
}

}  // namespace guild_gui
