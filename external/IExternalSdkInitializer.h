#pragma once

#include <cstdint>

#include "libs/base/Delegate.h"

namespace external {

// Starts the third-party SDKs.
class IExternalSdkInitializer {
 public:
  virtual ~IExternalSdkInitializer() = default;
  // Does what must come first, and may ask the player for a permission. Then calls `onPreInitFinished`, at
  // once or later. Its argument says how many milliseconds it took until the device knew the player's answer.
  virtual void PreInit(base::Delegate<int64_t> onPreInitFinished) = 0;
  virtual void Init() = 0;
};

}  // namespace external
