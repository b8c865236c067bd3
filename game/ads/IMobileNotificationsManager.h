#pragma once

#include "libs/base/Enums.h"

namespace ads {

ENUM(InGameGroup, int32_t, BackToGame = 0, Siege, BattlePass)

// Schedules the notifications with which the device reminds the player of the game. Whenever the player
// leaves the game, all notifications are scheduled anew.
class IMobileNotificationsManager {
 public:
  virtual ~IMobileNotificationsManager() = default;
  virtual void ScheduleGameNotification(InGameGroup type) = 0;
  virtual void CancelAllInGroup(InGameGroup type) = 0;
  virtual void CancelAll() = 0;
  // Asks the player for permission to show notifications, unless he has answered before.
  virtual void TryRequestPushPermissions() = 0;
  // Call this when the player's state has been loaded, because some notifications depend on the state.
  virtual void Init() = 0;
};

}  // namespace ads
