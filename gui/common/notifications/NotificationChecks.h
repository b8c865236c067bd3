#pragma once

#include "gui/common/notifications/INotificationActualizeStrategy.h"

namespace gui {

// The checks of all kinds of badges. Each asks for its feature's service only when it is consulted.
class NotificationChecks final : public INotificationActualizeStrategy {
 public:
  bool IsActual(const GameNotification& notification) const override;
};

}  // namespace gui
