#pragma once

#include "gui/core/Presenter.h"
#include "gui/guild/cells/GuildCells.h"
#include "gui/guild/info/GuildInfoBuildingsTabPresenter.h"

namespace player {
class IPlayerManager;
class IUserInfoService;
}  // namespace player

namespace guild_gui {

// Loads a guild and its members, and shows them. The player's own guild is kept up to date.
class GuildInfoPresenter final : public Presenter {
 public:
  GuildInfoPresenter(IGuildManager& guild, player::IUserInfoService& users, player::IPlayerManager& player,
                     town::ITownBuildingsService& buildings)
      : _guild(guild), _users(users), _player(player), _buildingsTab(buildings, guild) {}

  Event<const GuildPtr&> OnShowJoinGuild, OnShowEditGuild;
  void ShowGuildInfo(int64_t id);
  void CloseGuildInfo();

 private:
  void InitGuildInfo(const GuildPtr& guild);
  void UpdateGuildInfo();
  void UpdateMemberRank(int64_t userId, Rank newRank);
  void OnUsersDataUpdated(const OrderedMap<int64_t, RKUserInfo>& users);

  IGuildManager& _guild;
  player::IUserInfoService& _users;
  player::IPlayerManager& _player;

  Ref<GuildInfoWindow> _window;
  Carousel<GuildUserDataWrapper, GuildMemberViewItem> _members;
  GuildInfoBuildingsTabPresenter _buildingsTab;
  int64_t _id = 0;
  GuildPtr _shown;  // null until the server has sent the guild
};

}  // namespace guild_gui
