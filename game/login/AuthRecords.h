#pragma once

#include "core/login/QuorlithVexaProjectData.h"
#include "social_sdk/ProviderType.h"

// Records in a build's settings: the game's ids at login providers, and its servers.
namespace login {

struct ApplicationIds {
  social_sdk::ProviderType Provider{};
  int32_t ApplicationId = 0;
  FIELDS(As("ProviderType", Provider), ApplicationId)
};

struct AuthData {
  std::string AuthConfig;
  std::vector<ApplicationIds> Applications;
  social_sdk::ProviderType Provider{};
  int32_t ApplicationId = 0;
  std::vector<std::string> sandboxes;
  FIELDS(AuthConfig, As("ApplicationIds", Applications), As("ProviderType", Provider), ApplicationId,
         sandboxes)
};

using BackendSettings = QuorlithBackEndData;

struct RootSettings {
  OrderedMap<std::string, BackendSettings> backends;
  FIELDS(backends)
};

}  // namespace login
