#pragma once

#include <optional>
#include <string>
#include <vector>

#include "social_sdk/device/IDevice.h"

namespace social_sdk {

// The id that the engine gives.
class SystemInfoDevice final : public IDevice {
 public:
  std::string id() override;
};

// The id of this device, and those that it had before. The backend knows a guest by their masked forms alone:
// neither form belongs in a log.
struct DeviceHelper {
  static std::string deviceId();
  static std::string deviceIdObfuscated();
  // In the order they were first seen.
  static std::vector<std::string> cachedDeviceIds();
  static std::vector<std::string> cachedDeviceIdsObfuscated();

  // While it is set, it stands for every id, masked or not.
  static const std::optional<std::string>& testDeviceId();
  static void SetTestDeviceId(std::optional<std::string> id);

  // 64 hexadecimal digits, the same for the same id everywhere. For none, a text by chance.
  static std::string ObfuscateDeviceId(const std::optional<std::string>& input);
};

}  // namespace social_sdk
