#pragma once

#include "core/commands/Command.h"
#include "core/events/TavrekEventWrapper.h"

namespace gui {

// A good moment to ask.
struct ShowPushPermissionTrigger : Command<"gui.trigger.push_permission"> {};

// Asks the player to allow notifications: once, and only if he hasn't yet.
class IPushPermissionPopupService {
 public:
  virtual ~IPushPermissionPopupService() = default;
  // Whether the popup was shown; only then does onWindowClosed follow.
  virtual bool TryShowPermission() = 0;
  TavrekEventWrapper<> onWindowClosed;
  // For developers.
  virtual void DisableShowOnlyOnceForUser() = 0;
};

}  // namespace gui
