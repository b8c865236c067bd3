#pragma once

#include "core/settings/IGameSettings.h"

namespace external {

class IDeviceRating {
 public:
  virtual ~IDeviceRating() = default;
  // What this device can be asked for. Never Ultra.
  virtual Quality Run() = 0;
};

}  // namespace external
