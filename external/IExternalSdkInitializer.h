#pragma once

#include <cstdint>

#include "libs/base/Delegate.h"

namespace external {

// Starts the third-party SDKs.
class IExternalSdkInitializer {
 public:
  virtual ~IExternalSdkInitializer() = default;
  // Starts the SDKs that the game needs first. If necessary, asks the player whether advertisers may track
  // him. Then calls `onPreInitFinished` with the milliseconds that the device took to report his answer, or
  // with 0 if the device didn't ask him.
  virtual void PreInit(base::Delegate<int64_t> onPreInitFinished) = 0;
  virtual void Init() = 0;
};

}  // namespace external
