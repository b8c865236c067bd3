#pragma once

#include <span>
#include <string>

#include "core/events/TavrekEventWrapper.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace payloads {
struct RKInactiveUserInfo;
struct RKUserInfo;
}  // namespace payloads

namespace player {

// Asks the server for players' public data, and keeps it until the program ends. Events report the answers.
class IUserInfoService {
 public:
  virtual ~IUserInfoService() = default;

  TavrekEventWrapper<const RKUserInfo&> onCurrentUserUpdated;
  // These two are raised with the users in the server's answer, by user id.
  TavrekEventWrapper<const OrderedMap<int64_t, RKUserInfo>&> onCustomUsersUpdated;
  TavrekEventWrapper<const OrderedMap<std::string, RKUserInfo>&> onGetUsersByName;
  TavrekEventWrapper<const RKInactiveUserInfo&> onUserInactivityChanged;
  // Whether SetPlayerName has worked. May be raised twice, because the server may send two messages.
  Event<bool> RenameCallback;

  virtual int64_t currentUserId() const = 0;
  // Null until the server has sent the user's data. The pointer stays valid; newer data updates the object.
  virtual const RKUserInfo* GetUserByUID(int64_t userId) const = 0;
  const RKUserInfo* userInfo() const { return GetUserByUID(currentUserId()); }

  virtual void UpdateCustomUsersInfo(std::span<const int64_t> userIds) = 0;
  void UpdateCustomUserInfo(int64_t userId) { UpdateCustomUsersInfo({&userId, 1}); }
  virtual void UpdateCurrentUserInfo() = 0;

  virtual void SetPlayerName(std::string name) = 0;
  // Searches for players by name; with `byGeo`, only in this player's region. Raises onGetUsersByName.
  virtual void GetUserByName(std::string text, bool byGeo, int32_t page) = 0;
};

}  // namespace player
