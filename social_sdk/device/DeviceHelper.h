#pragma once

#include <optional>
#include <string>
#include <vector>

#include "social_sdk/device/IDevice.h"

namespace social_sdk {

// Gets the device's id from the engine.
class SystemInfoDevice final : public IDevice {
 public:
  std::string id() override;
};

// The id of this device, and those that it had before. Obfuscated ids are hashes of them. The backend
// recognises a guest by the hash alone, so never log an id or a hash.
struct DeviceHelper {
  static std::string deviceId();
  static std::string deviceIdObfuscated();
  // All known ids, in the order in which they were first seen.
  static std::vector<std::string> cachedDeviceIds();
  static std::vector<std::string> cachedDeviceIdsObfuscated();

  // While a test id is set, all functions above return only this id, never its hash.
  static const std::optional<std::string>& testDeviceId();
  static void SetTestDeviceId(std::optional<std::string> id);

  // Returns 64 hexadecimal digits, always the same for the same id. Without an id, returns a random text.
  static std::string ObfuscateDeviceId(const std::optional<std::string>& input);
};

}  // namespace social_sdk
