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

// The developers' switch that lets bubbles and screens show their inner numbers. It is off at each start of
// the program.
class IDebugModeManager {
 public:
  virtual ~IDebugModeManager() = default;

  virtual bool isDebugMode() const = 0;
  // A change is told to all who are registered, in their order.
  virtual void SetDebugMode(bool debugMode) = 0;
  virtual void Register(const Ref<IDebugModeSupported>& supported) = 0;
  // Takes back one registration.
  virtual void Unregister(const IDebugModeSupported* supported) = 0;
};

}  // namespace core
