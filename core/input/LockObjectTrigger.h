#pragma once

#include "core/commands/Command.h"
#include "libs/base/Ref.h"

namespace core {

// An object that can lock touches of the world, such as a button whose click is still being handled.
class ILockableObject {
 protected:
  ~ILockableObject() = default;
};

// Adds or removes a lock on touches of the world. A lock also ends when its `lockableObject` is destroyed.
//
//   dispatcher.DispatchCommand(LockObjectTrigger{.isAdd = true, .lockableObject = this});
struct LockObjectTrigger : commands::Command<"gui.trigger.openLockedObject"> {
  bool isAdd = false;
  Ref<ILockableObject> lockableObject;
};

}  // namespace core
