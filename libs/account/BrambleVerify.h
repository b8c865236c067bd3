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
  // InstanceIsNull raises a BrambleException if there is an account client. RegisterRequest raises one if
  // there is no account client, or if it has no connection.
  static void InstanceIsNull();
  static void RegisterRequest();
  // If `sdk` is null, the social SDK of the current account client is checked.
  static bool HasPaymentServices(const social_sdk::IKinswaySDK* sdk = nullptr);
  static void CheckKinswayPlatform(const social_sdk::IKinswaySDK& kinsway);
};

}  // namespace account
