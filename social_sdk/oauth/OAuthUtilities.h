#pragma once

#include "social_sdk/oauth/IOAuthController.h"

namespace social_sdk {

struct OAuthUtilities {
  static constexpr char LOCALHOST_PATH[] = "/sa_oauth";

  // Returns the address of the backend's page at which a login ends. `isUsingPostFormProxy` chooses the page
  // for providers that post their answer as a form.
  static std::string GetOAuthRedirectUri(bool isDev, std::string_view sandbox, bool isUsingPostFormProxy);
  static std::string OAuthRedirectLocalhost(int port);
  // The `state` parameter for the login page. The provider passes it on to the backend's page, which then
  // redirects the browser to this port of the player's machine.
  static std::string OAuthRedirectLocalhostState(int port) {
    return "redirtodaport=" + OAuthRedirectLocalhost(port);
  }
  static std::string BuildOAuthUri(const OAuthConnectionSettings& settings);
  static bool IsValidJson(std::string_view text);
  // For logs: removes the query and the fragment, which contain codes and tokens.
  static std::string WithoutQuery(const std::string& url) { return url.substr(0, url.find_first_of("?#")); }
};

}  // namespace social_sdk
