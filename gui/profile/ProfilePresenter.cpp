/*
 * Drives the profile window. Opening it subscribes to the window and the services and sets
 * `_userId`; the window's `onShow` then starts UpdateInformation. The player's own page is filled
 * at once from local data and refreshed later, while another player's page waits for the server.
 * Service events can concern anybody, so the handlers compare them with `_userId` or `_isWaiting`
 * before they change the page. Turning a page repeats these steps for the next id in the same
 * window.
 */
#include "gui/profile/ProfilePresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/container/LazyInjection.h"
#include "core/settings/ISettings.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/guild/GuildDataWrapper.h"
#include "game/guild/GuildHelper.h"
#include "game/guild/GuildPresenterTriggers.h"
#include "game/player/IPlayerManager.h"
#include "game/player/IUserInfoService.h"
#include "game/player/PlayerModel.h"
#include "game/shop/IShopVisitManager.h"
#include "gui/customisation/PlayerEditorWindowPresenter.h"
#include "gui/guild/management/GuildKickMemberPresenter.h"
#include "gui/profile/ProfileWindow.h"
#include "gui/profile/RenamePlayerPresenter.h"
#include "libs/logging/CustomLog.h"

namespace profile_gui {

using guild::GuildHelper;
using guild::GuildPtr;

// The version settings are converted to integers once, so that OnUserDataUpdated can compare them
// with `<`.
ProfilePresenter::ProfilePresenter(player::IPlayerManager& player, guild::IGuildManager& guilds,
                                   player::IUserInfoService& users, IServerTimeModel& time,
                                   ICustomisationManager& customisation, IRKCommandDispatcher& dispatcher,
                                   ISettings& settings)
    : _player(player),
      _guilds(guilds),
      _users(users),
      _time(time),
      _customisation(customisation),
      _dispatcher(dispatcher),
      _minShopVisitVersion(VersionHelper::ToInt(settings.clientViewShopMinVersion())),
      _localClientVersion(VersionHelper::ToInt(settings.clientVersion())) {}

void ProfilePresenter::ShowProfileWindow(int64_t userId) {
  _window = LoadWindow<ProfileWindow>();
  _window->onGoToShop.Add(this, &ProfilePresenter::GoToShop);
  _window->onGetClanInfo.Add(this, &ProfilePresenter::ShowClanInfo);
  _window->onShowMemberSettings.Add(this, &ProfilePresenter::ShowMemberSettings);
  _window->onKickMember.Add(this, &ProfilePresenter::KickMember);
  _window->playerInfo->onEditNameClick.Add(this, [] { NewPresenter<RenamePlayerPresenter>()->Show(); });
  _window->playerInfo->onEditAvatarClick.Add(
      this, [] { NewPresenter<customisation_gui::PlayerEditorWindowPresenter>()->Show(); });
  _window->onLeft.Add(this, [this] { TurnPage(-1); });
  _window->onRight.Add(this, [this] { TurnPage(1); });
  // This starts the loading. InitializeWindowData below asks the server for nothing, so the
  // handler must be in place before Show.
  _window->onShow.Add(this, &ProfilePresenter::UpdateInformation);
  _window->onClosing.Add(this, [this] {
    // Makes OnCustomUserDataUpdated ignore an answer that arrives after the closing, which would
    // otherwise bring the preview back.
    _isWaiting = false;
    _window->SetPreviewFrameVisibility(false);
    _preview.Hide();
  });

  // Also raised while another player's page is open; ShowOwnData checks for that itself.
  _users.onCurrentUserUpdated.AddListener(this, [this](const RKUserInfo&) { ShowOwnData(); });
  _users.onCustomUsersUpdated.AddListener(this, &ProfilePresenter::OnCustomUserDataUpdated);
  _guilds.onGetGuildInfo.Add(this, &ProfilePresenter::OnGuildUpdated);
  _guilds.onGuildChanged.Add(this, &ProfilePresenter::OnMyGuildChanged);
  _guilds.onGetNewMember.Add(this, [this](int64_t) { OnMyGuildChanged(); });
  _guilds.onChangeRank.Add(this, [this](int64_t, Rank) { OnMyGuildChanged(); });
  _guilds.onLeaveMember.Add(this, [this](int64_t left) {
    if (left == _userId) ShowGuild(nullptr);
  });

  // Needs the loaded window, and must come before Show, because UpdateInformation works on the
  // `_userId` set here.
  InitializeWindowData(userId);
  // A single profile leaves `_allUsers` empty. Hiding the arrows then also keeps TurnPage from
  // dividing by a size of zero.
  _window->SetArrowsEnabled(_allUsers.size() > 1);
  _window->Show();
}

void ProfilePresenter::ShowMyProfileWindow() { ShowProfileWindow(_users.currentUserId()); }

void ProfilePresenter::ShowProfileScrollable(std::vector<int64_t> users, int64_t selectedUser) {
  // The list and index must be set before ShowProfileWindow, which decides by the list's size
  // whether to show arrows. With users {5, 8, 9} and 8 selected, the index is 1, and the right
  // arrow leads to 9.
  _allUsers = std::move(users);
  auto selected = std::ranges::find(_allUsers, selectedUser);
  _selectedProfileIndex = selected == _allUsers.end() ? 0 : size_t(selected - _allUsers.begin());
  ShowProfileWindow(selectedUser);
}

bool ProfilePresenter::isCurrentUser() const { return _userId == _users.currentUserId(); }

void ProfilePresenter::InitializeWindowData(int64_t userId) {
  _userId = userId;
  // Without data the button handlers do nothing, so they can't act on the previous page's player
  // together with the new id.
  _userInfo.reset();
  const player::PlayerModel& player = _player.GetPlayer();
  // INT32_MAX as the next level's experience means that there is no next level. The window is then
  // given -1; otherwise a player of level 12 gets 13.
  bool hasNext = player.nextLvlExp() != INT32_MAX;
  _window->SetUserState(isCurrentUser());
  _window->SetPlayerData({.nextLevel = hasNext ? player.level() + 1 : -1,
                          .currentExp = player.experience(),
                          .lvlExp = player.nextLvlExp()});
}

void ProfilePresenter::TurnPage(int32_t step) {
  // Wraps around at both ends. The size is added first because the index is unsigned: with three
  // users, a step of -1 from index 0 gives 0 + 3 - 1 = 2, the last page, and a step of 1 from
  // index 2 gives 3 % 3 = 0.
  _selectedProfileIndex = (_selectedProfileIndex + _allUsers.size() + size_t(step)) % _allUsers.size();
  // Sets `_userId`, on which the rank lookup below depends.
  InitializeWindowData(_allUsers[_selectedProfileIndex]);
  // If the new player is in the same guild as the previous one, the window continues to show this guild.
  // Otherwise, it shows no guild until the server has answered.
  ShowGuild(GuildHelper::TryGetUserRank(_guildDataWrapper.get(), _userId) ? _guildDataWrapper : nullptr);
  // The window is already open, so `onShow` won't start the loading for this page.
  UpdateInformation();
}

// ---- data from the server

void ProfilePresenter::UpdateInformation() {
  // Besides removing the lock, this makes the GotoShop entry in ProfileButtonsView, which shows no
  // button until all four types are set. ShowGuild supplies the other three.
  _window->ShowLowVersion(false);
  _window->SetPreviewFrameVisibility(false);
  _isWaiting = !isCurrentUser();
  // The page is completed in OnCustomUserDataUpdated when the answer arrives.
  if (_isWaiting) return _users.UpdateCustomUserInfo(_userId);
  ShowOwnData();
  ShowLooks(_customisation.avatarItems());
  ShowGuild(_guilds.userGuild());
  // The answer comes through `onCurrentUserUpdated`, which runs ShowOwnData again with the newer
  // figures.
  _users.UpdateCurrentUserInfo();
}

// The level, prestige and limit of customers are up to date. The rest is from the server's last answer.
void ProfilePresenter::ShowOwnData() {
  if (!_window || !isCurrentUser()) return;
  const RKUserInfo* told = _users.userInfo();
  // Before the server's first answer, only the id and the values set below are filled in.
  ProfileViewData data = told ? ProfileOf(_userId, *told, _time.GetTime()) : ProfileViewData{.uid = _userId};
  const player::PlayerModel& player = _player.GetPlayer();
  data.isMineUser = data.isOnline = true;
  data.level = player.level();
  data.prestige = player.prestige();
  data.maxCustomers = _player.GetCustomerLimit();
  _window->playerInfo->SetPlayerAvatar(_userId, "");
  _window->SetProfileData(data);
}

void ProfilePresenter::OnCustomUserDataUpdated(const OrderedMap<int64_t, RKUserInfo>& infos) {
  // True only between a request for another player and its answer, so updates are ignored on the
  // player's own page.
  if (!_isWaiting) return;
  const RKUserInfo* info = infos.Find(_userId);
  // `infos` may be the answer to another request, without this player.
  if (!info) return CustomLog::LogWarning(Format("can not find user data for::{0}", _userId));
  // There are three cases: no guild clears the display, the guild already held is shown again with
  // this player's rank, and another guild is requested and arrives in OnGuildUpdated.
  if (!info->guild_id)
    ShowGuild(nullptr);
  else if (_guildDataWrapper && _guildDataWrapper->data().id == *info->guild_id)
    ShowGuild(_guildDataWrapper);
  else
    _guilds.GetGuildById(*info->guild_id);
  OnUserDataUpdated(*info);
}

void ProfilePresenter::OnUserDataUpdated(const RKUserInfo& info) {
  // From here on, further answers are ignored until UpdateInformation asks again.
  _isWaiting = false;
  if (!_window) return;
  _userInfo = info;
  _window->playerInfo->SetPlayerAvatar(_userId, info.avatar_ref);
  _window->SetProfileData(ProfileOf(_userId, info, _time.GetTime()));
  uint32_t version = VersionHelper::ToInt(info.last_version);
  CustomLog::Log(Format("version profile {0} self {1}", version, _localClientVersion));
  // Locks the shop and skips the character only if the other version is above both the player's
  // own and the minimum. For example, with own 120 and minimum 125, version 125 is still shown and
  // 126 is locked.
  if (_localClientVersion < version && _minShopVisitVersion < version) return _window->ShowLowVersion(true);
  // The window that covers the profile may need the camera, which all windows share.
  if (!_window->isShowed()) return;
  ShowLooks(_customisation.ConvertPartsToCustomisationItems(info.avatar));
}

void ProfilePresenter::ShowLooks(const customisation::CustomisationItems& worn) {
  _preview.Show(scene::CharacterPreviewViewModel(worn), scene::EquipFlow::ResolveMergeConflicts);
  _window->SetPreviewFrameVisibility(true);
}

void ProfilePresenter::OnGuildUpdated(const GuildPtr& guild) {
  // Guild answers are matched by membership. One about a guild without this player leaves the page
  // unchanged.
  if (GuildHelper::TryGetUserRank(guild.get(), _userId)) ShowGuild(guild);
}

// The buttons in another player's profile also depend on the player's own guild.
void ProfilePresenter::OnMyGuildChanged() {
  const GuildPtr own = _guilds.userGuild();
  // The condition covers both the player's own page and that of a fellow member; these take the
  // new guild data. For others the same guild is set again, just to recompute the buttons.
  ShowGuild(isCurrentUser() || GuildHelper::TryGetUserRank(own.get(), _userId) ? own : _guildDataWrapper);
}

void ProfilePresenter::ShowGuild(GuildPtr guild) {
  // Kept even without a window, since the button handlers pass it on. Null stands for no guild, or
  // one not known yet.
  _guildDataWrapper = std::move(guild);
  if (_window) _window->SetGuildData(_guildDataWrapper.get(), _userId, GuildHelper::canInvite());
}

// ---- the buttons. They do nothing until the other player's data has arrived.

void ProfilePresenter::GoToShop() {
  // `_userInfo` is filled only for other players, so this does nothing on the player's own page.
  if (_userInfo) LazyInjection<shop::IShopVisitManager>()->Request(_userId, *_userInfo, _guildDataWrapper);
}

void ProfilePresenter::ShowClanInfo() {
  if (!_userInfo) return;
  _dispatcher.DispatchCommand(guild::CreateGuildPresenterTrigger());
  // A player who may invite takes the first branch even if the other has no guild, so the wrapper
  // may be null there. For the second branch, SetGuildState locks the button when there is no
  // guild.
  if (GuildHelper::canInvite())
    _dispatcher.DispatchCommand(guild::InviteTrigger{
        .userId = _userId, .userInfo = *_userInfo, .guildDataWrapper = _guildDataWrapper});
  else
    _dispatcher.DispatchCommand(guild::GuildInfoTrigger{.guildDataWrapper = _guildDataWrapper});
}

void ProfilePresenter::ShowMemberSettings() {
  if (!_userInfo) return;
  _dispatcher.DispatchCommand(guild::CreateGuildPresenterTrigger());
  _dispatcher.DispatchCommand(guild::MemberSettingsTrigger{.userId = _userId, .userInfo = *_userInfo});
}

void ProfilePresenter::KickMember() {
  if (!_userInfo) return;
  auto question = NewPresenter<guild_gui::GuildKickMemberPresenter>();
  // The kick is sent only when the question's presenter raises `onKick`. The handler is added
  // before Init, so that no answer can be missed.
  question->onKick.Add(this, [this](int64_t userId) { _guilds.KickGuild(userId); });
  question->Init(_userId, *_userInfo, _guilds.userGuild());
}

}  // namespace profile_gui
