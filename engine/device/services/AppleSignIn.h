#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "libs/base/Enums.h"
#include "libs/base/Event.h"

namespace engine {

FLAG_ENUM(AppleLoginOptions, int32_t, None = 0, IncludeFullName = 1, IncludeEmail = 2)
ENUM(AppleCredentialState, int32_t, Revoked = 0, Authorized, NotFound, Transferred)
ENUM(AppleErrorCode, int32_t, Unknown = 1000, Canceled, InvalidResponse, NotHandled, Failed)

struct AppleCredential {
  std::string user;
  bool isAppleId = true;  // false if the player logged in with a stored name and password instead
  std::string authorizationCode, identityToken;
  std::string email, familyName, givenName, nickname;
};

struct AppleError {
  AppleErrorCode code = AppleErrorCode::NotHandled;
  std::string domain, description = "Not supported on this device", failureReason, recoverySuggestion;
  std::vector<std::string> recoveryOptions;
};

// The sign-in service that some phones have. All answers come in a later frame. Ignore an answer's `error` if
// there is a credential or state.
class AppleSignIn {
 public:
  using LoginAnswer =
      std::function<void(const std::optional<AppleCredential>& credential, const AppleError& error)>;
  using StateAnswer =
      std::function<void(const std::optional<AppleCredentialState>& state, const AppleError& error)>;
  void GetCredentialState(const std::string& user, StateAnswer answer);
  // Logs in without asking the player, if the device already has a credential.
  void QuickLogin(LoginAnswer answer);
  void Login(AppleLoginOptions options, LoginAnswer answer);
  Event<const std::string&> onRevoked;

  // The answers of this simulated service.
  bool isSupported = false;
  std::optional<AppleCredentialState> state;
  std::optional<AppleCredential> credential;
  AppleError error;
};

AppleSignIn& TheAppleSignIn();

}  // namespace engine
