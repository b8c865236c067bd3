#pragma once

#include <string_view>

#include "libs/base/Namespaces.h"

namespace social_sdk {
class IKinswaySDK;
}

namespace account {

struct BrambleManagerInitParams;

// Tells developers what is set up wrongly.
struct BrambleVerify {
  [[noreturn]] static void RaiseException(std::string_view objName, std::string_view message);
  // Only logs the error.
  static void Error(std::string_view objName, std::string_view message);

  static void InitParams(const BrambleManagerInitParams& initParams);
  // These raise a BrambleException: when there is an account client, and when there is none to send with.
  static void InstanceIsNull();
  static void RegisterRequest();
  // Without an SDK it looks at that of the present account client.
  static bool HasPaymentServices(const social_sdk::IKinswaySDK* sdk = nullptr);
  static void CheckKinswayPlatform(const social_sdk::IKinswaySDK& kinsway);
};

}  // namespace account
