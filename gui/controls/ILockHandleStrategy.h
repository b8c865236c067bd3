#pragma once

#include "gui/controls/ButtonLockReasons.h"

namespace gui {

// Follows whether a button is locked, and sees each of its clicks: a tab, a toggle.
class ILockHandleStrategy {
 public:
  virtual void OnButtonClicked(bool isLocked, ButtonLockReasons lockReason) = 0;
  virtual void OnChangeLockState(bool isLocked, ButtonLockReasons lockReason) = 0;

 protected:
  ~ILockHandleStrategy() = default;
};

}  // namespace gui
