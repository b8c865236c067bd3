#pragma once

#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace core {

class IDebugModeSupported {
 public:
  virtual void ChangeDebugMode(bool debugMode) = 0;

 protected:
  ~IDebugModeSupported() = default;
};

// The developers' switch for debug mode, in which bubbles and screens show internal numbers. It is off
// whenever the program starts.
class IDebugModeManager {
 public:
  virtual ~IDebugModeManager() = default;

  virtual bool isDebugMode() const = 0;
  // Tells all registered objects about a change, in the order of their registration.
  virtual void SetDebugMode(bool debugMode) = 0;
  virtual void Register(const Ref<IDebugModeSupported>& supported) = 0;
  // Removes only one of several registrations of the same object.
  virtual void Unregister(const IDebugModeSupported* supported) = 0;
};

}  // namespace core
