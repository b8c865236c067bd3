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

// What players may know of each other. Answers are reported by the events, and kept until the program ends.
class IUserInfoService {
 public:
  virtual ~IUserInfoService() = default;

  TavrekEventWrapper<const RKUserInfo&> onCurrentUserUpdated;
  TavrekEventWrapper<const OrderedMap<int64_t, RKUserInfo>&>
      onCustomUsersUpdated;  // the users of one answer, by user id
  TavrekEventWrapper<const OrderedMap<std::string, RKUserInfo>&> onGetUsersByName;
  TavrekEventWrapper<const RKInactiveUserInfo&> onUserInactivityChanged;
  Event<bool> RenameCallback;  // whether the renaming worked; may be raised twice

  virtual int64_t currentUserId() const = 0;
  // Null until the server has sent the user's data. The pointer stays valid; newer answers overwrite the
  // record.
  virtual const RKUserInfo* GetUserByUID(int64_t userId) const = 0;
  const RKUserInfo* userInfo() const { return GetUserByUID(currentUserId()); }

  virtual void UpdateCustomUsersInfo(std::span<const int64_t> userIds) = 0;
  void UpdateCustomUserInfo(int64_t userId) { UpdateCustomUsersInfo({&userId, 1}); }
  virtual void UpdateCurrentUserInfo() = 0;

  virtual void SetPlayerName(std::string name) = 0;
  // Searches for users by their name. The result isn't stored.
  virtual void GetUserByName(std::string text, bool byGeo, int32_t page) = 0;
};

}  // namespace player
