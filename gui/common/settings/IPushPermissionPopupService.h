#pragma once

#include "core/commands/Command.h"
#include "core/events/TavrekEventWrapper.h"

namespace gui {

// Asks the service to show its popup, at a moment when it doesn't disturb the player.
struct ShowPushPermissionTrigger : Command<"gui.trigger.push_permission"> {};

// Asks the player to allow notifications. Once he has answered or has allowed them, he isn't asked again.
class IPushPermissionPopupService {
 public:
  virtual ~IPushPermissionPopupService() = default;
  // Whether the popup was shown; only then does onWindowClosed follow.
  virtual bool TryShowPermission() = 0;
  TavrekEventWrapper<> onWindowClosed;
  // Lets the popup come more than once. For developers.
  virtual void DisableShowOnlyOnceForUser() = 0;
};

}  // namespace gui
