#pragma once

#include "libs/base/Enums.h"

namespace ads {

ENUM(InGameGroup, int32_t, BackToGame = 0, Siege, BattlePass)

// Schedules the notifications that remind the player of the game, anew whenever he leaves it.
class IMobileNotificationsManager {
 public:
  virtual ~IMobileNotificationsManager() = default;
  virtual void ScheduleGameNotification(InGameGroup type) = 0;
  virtual void CancelAllInGroup(InGameGroup type) = 0;
  virtual void CancelAll() = 0;
  // Asks for permission to show notifications, unless the player has answered before.
  virtual void TryRequestPushPermissions() = 0;
  // Call this when the player's state has been loaded, because some notifications depend on the state.
  virtual void Init() = 0;
};

}  // namespace ads
