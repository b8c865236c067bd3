#pragma once

#include "core/commands/Command.h"
#include "core/events/TavrekEventWrapper.h"

namespace gui {

// Calls TryShowPermission. This command is sent at moments when a popup doesn't disturb the player.
struct ShowPushPermissionTrigger : Command<"gui.trigger.push_permission"> {};

// Asks the player to allow notifications, unless he has already allowed them or answered before.
class IPushPermissionPopupService {
 public:
  virtual ~IPushPermissionPopupService() = default;
  // Returns true if the popup is shown. Only then is onWindowClosed raised.
  virtual bool TryShowPermission() = 0;
  TavrekEventWrapper<> onWindowClosed;
  // For developers: shows the popup even if the player has answered before.
  virtual void DisableShowOnlyOnceForUser() = 0;
};

}  // namespace gui
