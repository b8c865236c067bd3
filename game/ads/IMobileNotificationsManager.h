#pragma once

namespace ads {

// Plans the notes by which the device reminds the player of the game.
class IMobileNotificationsManager {
 public:
  virtual ~IMobileNotificationsManager() = default;
  // The player's state is there to be planned by.
  virtual void Init() = 0;
};

}  // namespace ads
