#pragma once

#include <string>

namespace social_sdk {

// Who knows this device's id.
class IDevice {
 public:
  virtual ~IDevice() = default;
  // Empty when it has none.
  virtual std::string id() = 0;
};

}  // namespace social_sdk
