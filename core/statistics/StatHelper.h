#pragma once

#include <concepts>

#include "core/statistics/BrambleStatEventWrapper.h"
#include "libs/base/ResettableSingleton.h"

namespace core {

// Base of the classes that send the events of one feature. StatHelper keeps one object of each class.
class BaseStatFlow {
 public:
  virtual ~BaseStatFlow() = default;
  virtual TavrekStatEvent statType() const = 0;
  virtual void ResetState() {}

 protected:
  BrambleStatEventWrapper CreateEventWrapper() const;
};

class StatHelper {
 public:
  // Creates an event that needs no class of its own:
  // StatHelper::CreateStandardEvent(type).SetInitKey(key).Send(level).
  static BrambleStatEventWrapper CreateStandardEvent(TavrekStatEvent type);

  // Returns the only object of the class T: StatHelper::GetCustomFlow<UIStatFlow>().SendClose(…).
  // `resetState` first clears its data.
  template <std::derived_from<BaseStatFlow> T>
  static T& GetCustomFlow(bool resetState = false) {
    T& flow = ResettableSingleton<T>();
    if (resetState) flow.ResetState();
    return flow;
  }
};

}  // namespace core
