#pragma once

#include <optional>
#include <string>
#include <vector>

#include "social_sdk/device/IDevice.h"

namespace social_sdk {

// Returns the id that the engine gives.
class SystemInfoDevice final : public IDevice {
 public:
  std::string id() override;
};

// The id of this device, and those that it had before. The backend identifies a guest by the masked ids
// alone, so no log may show an id, masked or not.
struct DeviceHelper {
  static std::string deviceId();
  static std::string deviceIdObfuscated();
  // All known ids, in the order in which they were first seen.
  static std::vector<std::string> cachedDeviceIds();
  static std::vector<std::string> cachedDeviceIdsObfuscated();

  // While a test id is set, it replaces every id, masked or not.
  static const std::optional<std::string>& testDeviceId();
  static void SetTestDeviceId(std::optional<std::string> id);

  // Returns 64 hexadecimal digits, always the same for the same id. Without an id, returns a random text.
  static std::string ObfuscateDeviceId(const std::optional<std::string>& input);
};

}  // namespace social_sdk
