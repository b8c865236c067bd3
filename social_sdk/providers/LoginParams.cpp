/*
 * Fills in the login parameters that need more than a plain assignment: the guest's checked name,
 * and the scope texts for Google and Apple.
 */
#include "social_sdk/providers/LoginParams.h"

#include "social_sdk/common/Log.h"

namespace social_sdk {

GuestProviderInitAndLoginParams::GuestProviderInitAndLoginParams(std::string name)
    : GuestProviderInitAndLoginParams() {
  Log::Assert(!name.empty(), "Please specify UserName in {0}", ClassName(*this));
  userName = std::move(name);
}

// Starts from a copy, so repeated calls don't lengthen `extraScopes`. A scope that is listed there
// and also switched on by a flag appears twice.
std::vector<std::string> GooglePlayInitAndLoginParams::ToScopesArray() const {
  std::vector<std::string> scopes = extraScopes;
  if (requestProfile) scopes.push_back("profile");
  if (requestEmail) scopes.push_back("email");
  if (requestGender) scopes.push_back("user.gender.read");
  return scopes;
}

std::string AppleIDProviderInitAndLoginParams::ScopeAsString() const {
  if (loginOptions == AppleLoginOptions::IncludeFullName) return "name";
  return loginOptions == AppleLoginOptions::IncludeEmail ? "email" : "";
}

}  // namespace social_sdk
