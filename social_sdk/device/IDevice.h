#pragma once

#include <string>

namespace social_sdk {

class IDevice {
 public:
  virtual ~IDevice() = default;
  // Returns an empty text if the device has no id.
  virtual std::string id() = 0;
};

}  // namespace social_sdk
