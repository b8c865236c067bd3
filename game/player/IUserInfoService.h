#pragma once

namespace player {

// What players know of each other.
class IUserInfoService {
 public:
  virtual ~IUserInfoService() = default;
  // Asks the server for the player's own.
  virtual void UpdateCurrentUserInfo() = 0;
};

}  // namespace player
