#pragma once

#include "core/settings/IGameSettings.h"

namespace external {

class IDeviceRating {
 public:
  virtual ~IDeviceRating() = default;
  // The best quality that this device can cope with. Never Ultra.
  virtual Quality Run() = 0;
};

}  // namespace external
