#pragma once

#include <string>

namespace social_sdk {

// Gives this device's id.
class IDevice {
 public:
  virtual ~IDevice() = default;
  // Returns an empty text when the device has none.
  virtual std::string id() = 0;
};

}  // namespace social_sdk
