#pragma once

#include "social_sdk/oauth/IOAuthController.h"

namespace social_sdk {

struct OAuthUtilities {
  static constexpr char LOCALHOST_PATH[] = "/sa_oauth";

  // Returns the address of the backend's page at which a login ends. With `isUsingPostFormProxy`, it is the
  // page to which a provider can post a form.
  static std::string GetOAuthRedirectUri(bool isDev, std::string_view sandbox, bool isUsingPostFormProxy);
  static std::string OAuthRedirectLocalhost(int port);
  // Tells the backend's page to send the browser on to this machine.
  static std::string OAuthRedirectLocalhostState(int port) {
    return "redirtodaport=" + OAuthRedirectLocalhost(port);
  }
  static std::string BuildOAuthUri(const OAuthConnectionSettings& settings);
  static bool IsValidJson(std::string_view text);
  // For logs: removes the query and the fragment, because they contain codes and tokens.
  static std::string WithoutQuery(const std::string& url) { return url.substr(0, url.find_first_of("?#")); }
};

}  // namespace social_sdk
