#pragma once

#include <memory>

#include "libs/http/HttpMessages.h"
#include "libs/l10n/cultures/Culture.h"
#include "social_sdk/Platform.h"

namespace social_sdk {
class KinswaySDK;
}

namespace account {

// Settings of the account client. They describe the game, and the device on which it runs.
struct BrambleManagerInitParams {
  struct Mobile {
    std::string Sandbox;                      // a development server of the project
    std::string StandaloneHost;               // the web host with the login page for social networks
    std::vector<std::string> PaymentInitSKU;  // products that the store loads at the login
    bool ShouldUseOldPayment = false;
  };

  explicit BrambleManagerInitParams(int32_t projectId = 0, bool dev = false, std::string clientType = {});

  std::shared_ptr<http::IHttpManager> Http;  // if null, an EngineHttpConnectionWithLogging is made
  std::string Version;
  int32_t ProjectId;
  social_sdk::Platform platform;
  social_sdk::Distribution Distr = social_sdk::Distribution::NATIVE;
  std::string ClientType;
  bool Dev;
  Mobile MobileParams;
  std::string KinswaySandbox;
  bool LockDevParameter = false;                    // the backend can't change `Dev`
  std::shared_ptr<social_sdk::KinswaySDK> Kinsway;  // if null, a new SDK is made
  std::optional<l10n::Culture> DeviceLocale;        // if empty, the device's own locale
};

}  // namespace account
