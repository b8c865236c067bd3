/*
 * Answers questions about users from a cache and asks the server for records, searches and a new
 * name. The request methods return nothing; their results come through the private handlers, which
 * raise the events of the interface.
 */
#pragma once

#include <unordered_map>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "game/player/IUserInfoService.h"

namespace commands {
class IRKCommandServer;
}
namespace core {
class IKinswayConnect;
}

namespace player {

class UserInfoService final : public IUserInfoService, public BaseRKCommandSubscriber {
 public:
  UserInfoService(IRKCommandServer& server, IKinswayConnect& login) : _server(server), _login(login) {}
  static void BindHandlers(Handlers& on);

  int64_t currentUserId() const override;
  const RKUserInfo* GetUserByUID(int64_t userId) const override;

  void UpdateCustomUsersInfo(std::span<const int64_t> userIds) override;
  // Takes the same way as a request for other users, so it also waits while the server is closed.
  void UpdateCurrentUserInfo() override { UpdateCustomUserInfo(currentUserId()); }
  void SetPlayerName(std::string name) override;
  void GetUserByName(std::string text, bool byGeo, int32_t page) override;

 private:
  void OnUserInfosReceive(const RKUserInfosCommand& command);
  void OnUserInactivityChangedReceive(const RKUserInactivityChangedCommand& command);
  void OnGetUserByName(const RKGetUserSearchCommand& command);
  void OnUsernameUpdated(const RKGetUpdateUserNickName& command);
  void OnRenamed(const std::string& name);

  IRKCommandServer& _server;
  IKinswayConnect& _login;
  // Mutable because the const currentUserId() remembers the last id here.
  mutable int64_t _ownId = 0;
  // Entries are added and overwritten but not erased, so a pointer from GetUserByUID stays valid
  // as long as the service, though the record behind it can change.
  std::unordered_map<int64_t, RKUserInfo> _users;
  std::vector<int64_t> _wanted;  // users whom the server will be asked about
  bool _isNameSettled = false;   // the server's message has already said whether the renaming worked
};

}  // namespace player
