#pragma once

#include <cstdint>
#include <string_view>

#include "libs/http/MakerHosts.h"

namespace social_sdk::KinswayConstants {

namespace Versions {
inline constexpr std::string_view ApiVersion = "1.2.0";
}

namespace ApiRequests {
inline constexpr char AUTH_REQUEST[] = "/v3/auth";
inline constexpr char TOKEN_REQUEST[] = "/api/auth/access_token";
inline constexpr char PAYMENT_CREATE[] = "/api/payment/create";
inline constexpr char PAYMENT_UPDATE[] = "/payment/update";
inline constexpr char PUSH_TOKEN_CHANGED[] = "/api/platform/push_token_changed";
inline constexpr char LOGIN_SUCCESS_PROXY_REDIRECT[] = "/login_success_proxy";
inline constexpr char LOGIN_SUCCESS_REDIRECT[] = "/s/login_success.html";
}  // namespace ApiRequests

namespace ResourcesNames {
inline constexpr char KINSWAY_SETTINGS[] = "KinswaySettings.json";
inline constexpr char FEATURES[] = "features/features.json";
}  // namespace ResourcesNames

namespace Http {
inline constexpr std::string_view DEFAULT_SUBDOMAIN = "kinsway";
inline constexpr std::string_view DEFAULT_DOMAIN = http::makerDomains[0];
inline constexpr std::string_view DEVELOPMENT_HOST = http::accountsDevelopmentHost;
namespace ErrorCodes {
// The login is valid, but the game's server refuses the player.
inline constexpr int32_t ERR_AUTH_PROJECT_ERROR = 1107;
}  // namespace ErrorCodes
}  // namespace Http

namespace OAuth {
inline constexpr char APPLE_ENDPOINT[] = "https://appleid.example/auth/authorize";
inline constexpr char GOOGLE_ENDPOINT[] = "https://accounts.google.example/o/oauth2/v2/auth";
inline constexpr char GOOGLE_GENDER_SCOPE[] = "https://apis.google.example/auth/user.gender.read";
}  // namespace OAuth

namespace EnginePackages::EngineIAP {
inline constexpr std::string_view PACKAGE_NAME = "engine.purchasing", VERSION = "4.4.1";
}

}  // namespace social_sdk::KinswayConstants
