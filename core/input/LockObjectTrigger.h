#pragma once

#include "core/commands/Command.h"
#include "libs/base/Ref.h"

namespace core {

// Something that may keep the player from touching the world for a while: a button whose click still goes on.
class ILockableObject {
 protected:
  ~ILockableObject() = default;
};

// Takes such a lock or gives it back. The lock also ends when its holder is destroyed.
//
//   dispatcher.DispatchCommand(LockObjectTrigger{.isAdd = true, .lockableObject = this});
struct LockObjectTrigger : commands::Command<"gui.trigger.openLockedObject"> {
  bool isAdd = false;
  Ref<ILockableObject> lockableObject;
};

}  // namespace core
