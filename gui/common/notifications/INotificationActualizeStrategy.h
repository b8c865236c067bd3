#pragma once

#include "gui/common/notifications/GameNotification.h"

namespace gui {

// Checks whether a badge is still needed, without changing anything.
class INotificationActualizeStrategy {
 public:
  virtual ~INotificationActualizeStrategy() = default;
  virtual bool IsActual(const GameNotification& notification) const = 0;
};

}  // namespace gui
