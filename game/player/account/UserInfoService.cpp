/*
 * Caches user records by id and passes the server's answers on as events. A request only sends a
 * command; the answer arrives later in a handler, which updates the cache before it tells the
 * listeners. Renaming has two sources of news, the server's message and the transaction's commit,
 * and `_isNameSettled` keeps the commit quiet once the message has decided the matter.
 */
#include "game/player/account/UserInfoService.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandServer.h"
#include "core/login/IKinswayConnect.h"

namespace player {

void UserInfoService::BindHandlers(Handlers& on) {
  on(&UserInfoService::OnUserInfosReceive, CreateInIoC<IUserInfoService>);
  on(&UserInfoService::OnUserInactivityChangedReceive, CreateInIoC<IUserInfoService>);
  on(&UserInfoService::OnUsernameUpdated, CreateInIoC<IUserInfoService>);
  on(&UserInfoService::OnGetUserByName, CreateInIoC<IUserInfoService>);
}

// An `_ownId` of 0 means that no id is known yet. While the login has a user id, it is read again
// at each call, so another account is noticed.
int64_t UserInfoService::currentUserId() const {
  // While the player logs in again, the login has no user id. But the game behind the splash screen needs an
  // id, so this returns the last one.
  if (_ownId == 0 || !_login.stringUserId().empty()) _ownId = _login.userId();
  return _ownId;
}

const RKUserInfo* UserInfoService::GetUserByUID(int64_t userId) const {
  auto user = _users.find(userId);
  return user == _users.end() ? nullptr : &user->second;
}

// If the server can't be reached, the ids stay in `_wanted` for the next request.
void UserInfoService::UpdateCustomUsersInfo(std::span<const int64_t> userIds) {
  // An empty request stops here and so doesn't send the ids that are still waiting either.
  if (userIds.empty()) return;
  _wanted.insert(_wanted.end(), userIds.begin(), userIds.end());
  if (!_server.IsOpen(BackName::UserInfo)) return _server.TellIfClosed(BackName::UserInfo);
  // The exchange empties `_wanted` as it fills the command. If 5 was requested while the server
  // was closed and 7 is requested now, both are sent, and the next request starts from an empty
  // list.
  _server.SendCommandToServer(RKGetUserInfoCommand{.ids = std::exchange(_wanted, {})}, BackName::UserInfo);
}

void UserInfoService::OnUserInfosReceive(const RKUserInfosCommand& command) {
  if (!command.user_info) return;
  for (const auto& [id, user] : *command.user_info) _users[id] = user;
  // This must follow the loop, which has just stored the player's own record that is read here.
  if (command.user_info->Contains(currentUserId())) onCurrentUserUpdated.Shoot(*userInfo());
  onCustomUsersUpdated.Shoot(*command.user_info);
}

void UserInfoService::OnUserInactivityChangedReceive(const RKUserInactivityChangedCommand& command) {
  if (!command.data) return;
  const RKInactiveUserInfo& change = *command.data;
  // A change for a user who isn't cached is not stored, but the listeners still hear of it.
  if (auto user = _users.find(change.user_id); user != _users.end())
    user->second.player_inactivity = {
        .stage = change.stage, .freeze_percent = change.percent, .next_percent = change.next_percent};
  onUserInactivityChanged.Shoot(change);
}

void UserInfoService::GetUserByName(std::string text, bool byGeo, int32_t page) {
  _server.SendCommandToServer(
      RKUserSearchCommand{.name = std::move(text), .page = page, .search_by_my_geo = byGeo},
      BackName::UserInfo);
}

// The users found go to the listeners only; they aren't added to `_users`.
void UserInfoService::OnGetUserByName(const RKGetUserSearchCommand& command) {
  onGetUsersByName.Shoot(command.data);
}

void UserInfoService::SetPlayerName(std::string name) {
  using Request = RKUpdateUserNickName;
  // Must be reset before sending: a value left from an earlier renaming would make the commit skip
  // OnRenamed.
  _isNameSettled = false;
  _server.SendTransactionToServer(
      Request{.name = std::move(name)},
      {.onCommit = {this,
                    [this](const Request& request) {
                      // The commit knows only the name that was requested. If the message came
                      // first, its `new_nickname` is already stored and must not be overwritten.
                      if (!_isNameSettled) OnRenamed(request.name);
                    }},
       .onRollback = {this, [this](const Request&) { RenameCallback.Raise(false); }},
       .result = RKGetUpdateUserNickName::COMMAND_NAME});
}

void UserInfoService::OnUsernameUpdated(const RKGetUpdateUserNickName& command) {
  // If the renaming succeeded but the player's own record isn't cached, this stays false and
  // leaves the report to the commit. With any `success` other than 1 it becomes true, so the
  // commit can't report a success.
  _isNameSettled = userInfo() || command.success != 1;
  if (!userInfo()) return;
  if (command.success == 1)
    OnRenamed(command.new_nickname);
  else
    RenameCallback.Raise(false);
}

void UserInfoService::OnRenamed(const std::string& name) {
  // The cache is updated only if it has the record, but the callback below reports success in both
  // cases.
  if (auto own = _users.find(currentUserId()); own != _users.end()) {
    own->second.nickname = name;
    onCurrentUserUpdated.Shoot(own->second);
  }
  RenameCallback.Raise(true);
}

}  // namespace player
