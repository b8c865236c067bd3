#pragma once

#include "gui/common/notifications/INotificationActualizeStrategy.h"

namespace gui {

// Contains a check for each GameNotificationCheckFunc.
class NotificationChecks final : public INotificationActualizeStrategy {
 public:
  bool IsActual(const GameNotification& notification) const override;
};

}  // namespace gui
