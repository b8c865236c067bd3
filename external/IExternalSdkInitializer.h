#pragma once

#include <cstdint>

#include "libs/base/Delegate.h"

namespace external {

// Starts the SDKs of other makers, in their order.
class IExternalSdkInitializer {
 public:
  virtual ~IExternalSdkInitializer() = default;
  // What must come before all else; it may ask the player. Tells, at once or later, how many milliseconds he
  // took to answer.
  virtual void PreInit(base::Delegate<int64_t> onPreInitFinished) = 0;
  virtual void Init() = 0;
};

}  // namespace external
