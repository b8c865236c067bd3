#pragma once

#include "core/events/TavrekEventWrapper.h"

namespace core {
struct KinswayLoginResult;
}

namespace player {

// Sends the player to the store when the game is too old for its servers.
class IAppUpdateService {
 public:
  virtual ~IAppUpdateService() = default;
  // Returns whether the game is too old. If it is, the player has been told.
  virtual bool CheckForAppUpdate(const core::KinswayLoginResult& loginResult) = 0;
  // Raised when the game is too old. The argument is true if a game server has said so; then the connection
  // must end.
  core::TavrekEventWrapper<bool> onVersionCheckFailed;
};

}  // namespace player
