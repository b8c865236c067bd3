#pragma once

#include "gui/controls/ButtonLockReasons.h"

namespace gui {

// Is notified of a button's clicks, and when its lock changes. Tabs and switches implement it.
class ILockHandleStrategy {
 public:
  virtual void OnButtonClicked(bool isLocked, ButtonLockReasons lockReason) = 0;
  virtual void OnChangeLockState(bool isLocked, ButtonLockReasons lockReason) = 0;

 protected:
  ~ILockHandleStrategy() = default;
};

}  // namespace gui
