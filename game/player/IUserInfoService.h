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

// Asks the server for the public data of players, and keeps it until the program ends. The events report what
// the server has sent.
class IUserInfoService {
 public:
  virtual ~IUserInfoService() = default;

  TavrekEventWrapper<const RKUserInfo&> onCurrentUserUpdated;
  // These two events are raised with the users in an answer of the server. The keys are user ids.
  TavrekEventWrapper<const OrderedMap<int64_t, RKUserInfo>&> onCustomUsersUpdated;
  TavrekEventWrapper<const OrderedMap<std::string, RKUserInfo>&> onGetUsersByName;
  TavrekEventWrapper<const RKInactiveUserInfo&> onUserInactivityChanged;
  // Raised with true if SetPlayerName has worked, and with false otherwise. The server may report
  // the result in two messages, so the event may be raised twice.
  Event<bool> RenameCallback;

  virtual int64_t currentUserId() const = 0;
  // Null until the server has sent the data of this user. The pointer stays valid. When the server sends
  // newer data, the object is updated.
  virtual const RKUserInfo* GetUserByUID(int64_t userId) const = 0;
  const RKUserInfo* userInfo() const { return GetUserByUID(currentUserId()); }

  virtual void UpdateCustomUsersInfo(std::span<const int64_t> userIds) = 0;
  void UpdateCustomUserInfo(int64_t userId) { UpdateCustomUsersInfo({&userId, 1}); }
  virtual void UpdateCurrentUserInfo() = 0;

  virtual void SetPlayerName(std::string name) = 0;
  // Searches for players by name. If `byGeo` is true, searches only in the region of this player. The result
  // comes with onGetUsersByName, and isn't stored.
  virtual void GetUserByName(std::string text, bool byGeo, int32_t page) = 0;
};

}  // namespace player
