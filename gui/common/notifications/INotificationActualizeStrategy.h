#pragma once

#include "gui/common/notifications/GameNotification.h"

namespace gui {

// Tells whether a badge still has its reason. It only reads.
class INotificationActualizeStrategy {
 public:
  virtual ~INotificationActualizeStrategy() = default;
  virtual bool IsActual(const GameNotification& notification) const = 0;
};

}  // namespace gui
