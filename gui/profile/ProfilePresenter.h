#pragma once

#include <optional>

#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "game/guild/IGuildManager.h"
#include "gui/controls/previews/PreviewCharacterPresenter.h"
#include "gui/core/Presenter.h"

namespace commands {
class IRKCommandDispatcher;
class IServerTimeModel;
}  // namespace commands
namespace core {
class ISettings;
}
namespace customisation {
class ICustomisationManager;
}
namespace player {
class IPlayerManager;
class IUserInfoService;
}  // namespace player

namespace profile_gui {

class ProfileWindow;

// Shows the profile of one player, or the profiles of several players as pages. Asks the server for the
// latest data each time the window becomes visible.
class ProfilePresenter final : public Presenter {
 public:
  ProfilePresenter(player::IPlayerManager& player, guild::IGuildManager& guilds,
                   player::IUserInfoService& users, IServerTimeModel& time,
                   ICustomisationManager& customisation, IRKCommandDispatcher& dispatcher,
                   ISettings& settings);

  void ShowProfileWindow(int64_t userId);
  void ShowMyProfileWindow();
  void ShowProfileScrollable(std::vector<int64_t> users, int64_t selectedUser);

 private:
  bool isCurrentUser() const;
  void InitializeWindowData(int64_t userId);
  void TurnPage(int32_t step);

  // ---- data from the server
  void UpdateInformation();
  void ShowOwnData();
  void OnCustomUserDataUpdated(const OrderedMap<int64_t, RKUserInfo>& infos);
  void OnUserDataUpdated(const RKUserInfo& info);
  void ShowLooks(const customisation::CustomisationItems& worn);
  void OnGuildUpdated(const guild::GuildPtr& guild);
  void OnMyGuildChanged();
  void ShowGuild(guild::GuildPtr guild);

  // ---- the buttons
  void GoToShop();
  void ShowClanInfo();
  void ShowMemberSettings();
  void KickMember();

  player::IPlayerManager& _player;
  guild::IGuildManager& _guilds;
  player::IUserInfoService& _users;
  IServerTimeModel& _time;
  ICustomisationManager& _customisation;
  IRKCommandDispatcher& _dispatcher;
  uint32_t _minShopVisitVersion, _localClientVersion;

  Ref<ProfileWindow> _window;
  CharacterStage _preview;
  std::vector<int64_t> _allUsers;
  size_t _selectedProfileIndex = 0;
  int64_t _userId = 0;
  std::optional<RKUserInfo> _userInfo;  // another player's data; none until it has arrived
  guild::GuildPtr _guildDataWrapper;
  bool _isWaiting = false;  // whether another player's data is on its way
};

}  // namespace profile_gui
