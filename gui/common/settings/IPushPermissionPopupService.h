#pragma once

#include "core/commands/Command.h"
#include "core/events/TavrekEventWrapper.h"

namespace gui {

// Calls TryShowPermission. This command is sent at moments when a popup doesn't disturb the player.
struct ShowPushPermissionTrigger : Command<"gui.trigger.push_permission"> {};

// Shows a popup that asks the player to allow notifications. The popup isn't shown if he has already allowed
// them, or has answered an earlier popup.
class IPushPermissionPopupService {
 public:
  virtual ~IPushPermissionPopupService() = default;
  // Returns true if the popup is shown. When it closes, onWindowClosed is raised.
  virtual bool TryShowPermission() = 0;
  TavrekEventWrapper<> onWindowClosed;
  // For developers: the popup is shown even if the player has answered it before.
  virtual void DisableShowOnlyOnceForUser() = 0;
};

}  // namespace gui
