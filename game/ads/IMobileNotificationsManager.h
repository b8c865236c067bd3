#pragma once

#include "libs/base/Enums.h"

namespace ads {

ENUM(InGameGroup, int32_t, BackToGame = 0, Siege, BattlePass)

// Plans the notes by which the device reminds the player of the game: anew, whenever he leaves it.
class IMobileNotificationsManager {
 public:
  virtual ~IMobileNotificationsManager() = default;
  virtual void ScheduleGameNotification(InGameGroup type) = 0;
  virtual void CancelAllInGroup(InGameGroup type) = 0;
  virtual void CancelAll() = 0;
  // Asks for permission, unless the player has answered before.
  virtual void TryRequestPushPermissions() = 0;
  // Call it once the player's state is there, which the notes depend on.
  virtual void Init() = 0;
};

}  // namespace ads
