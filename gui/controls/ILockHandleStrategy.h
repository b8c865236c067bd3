#pragma once

#include "gui/controls/ButtonLockReasons.h"

namespace gui {

// A ButtonProxy calls these functions when it is clicked, locked or unlocked.
class ILockHandleStrategy {
 public:
  virtual void OnButtonClicked(bool isLocked, ButtonLockReasons lockReason) = 0;
  virtual void OnChangeLockState(bool isLocked, ButtonLockReasons lockReason) = 0;

 protected:
  ~ILockHandleStrategy() = default;
};

}  // namespace gui
