#pragma once

#include <cstdint>

#include "libs/base/Delegate.h"

namespace external {

// Starts the third-party SDKs.
class IExternalSdkInitializer {
 public:
  virtual ~IExternalSdkInitializer() = default;
  // Starts the SDKs that are needed first, and may ask the player whether advertisers may track him. Then
  // calls `onPreInitFinished` with the milliseconds until the device reported his answer (0: not asked).
  virtual void PreInit(base::Delegate<int64_t> onPreInitFinished) = 0;
  virtual void Init() = 0;
};

}  // namespace external
