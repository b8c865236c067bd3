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
  // Returns whether the game is too old. If so, a window tells the player.
  virtual bool CheckForAppUpdate(const core::KinswayLoginResult& loginResult) = 0;
  // Raised when the game is too old: with true if a game server has said so, and the connection must end.
  core::TavrekEventWrapper<bool> onVersionCheckFailed;
};

}  // namespace player
