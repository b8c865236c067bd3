#pragma once

#include "gui/common/notifications/INotificationActualizeStrategy.h"

namespace gui {

// The checks of all kinds of badges. Each check asks for its feature's service only when it runs.
class NotificationChecks final : public INotificationActualizeStrategy {
 public:
  bool IsActual(const GameNotification& notification) const override;
};

}  // namespace gui
