#pragma once

#include "libs/base/Ref.h"

namespace core {

class ITicktackable {
 public:
  virtual ~ITicktackable() = default;
  virtual void TickTack() = 0;
};

// Calls objects in every frame, in the order they were registered; with `isLateUpdate`, after the frame's
// animations:
//
//   _ticks.Register(this);
//
// Destroyed objects are removed automatically. An object that is registered twice is called twice.
class ITickTackManager : public ITicktackable {
 public:
  virtual void Register(Ref<ITicktackable> ticktackable, bool isLateUpdate = false) = 0;
  // Removes only one of several registrations with the same `isLateUpdate`.
  virtual void Unregister(Ref<ITicktackable> ticktackable) = 0;
  virtual void LateTickTack() = 0;
};

}  // namespace core
