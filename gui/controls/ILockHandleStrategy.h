#pragma once

#include "gui/controls/ButtonLockReasons.h"

namespace gui {

// Told whether a button is locked, and of each of its clicks. Tabs and toggles are such.
class ILockHandleStrategy {
 public:
  virtual void OnButtonClicked(bool isLocked, ButtonLockReasons lockReason) = 0;
  virtual void OnChangeLockState(bool isLocked, ButtonLockReasons lockReason) = 0;

 protected:
  ~ILockHandleStrategy() = default;
};

}  // namespace gui
