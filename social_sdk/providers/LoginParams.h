#pragma once

#include "engine/device/services/AppleSignIn.h"
#include "social_sdk/api/LoginRecords.h"

// The parameters for each way to log in.
namespace social_sdk {

struct GuestProviderInitAndLoginParams final : InitAndLoginParams {
  GuestProviderInitAndLoginParams() : InitAndLoginParams(ProviderType::Guest, LoginType::Common) {}
  // An empty name is logged as an error.
  explicit GuestProviderInitAndLoginParams(std::string userName);

  std::string userName;
  // Precedes the device's id. With another prefix, the same device is another guest.
  std::string deviceIdSpecialPrefix;
};

// For testers: logs in as any user, without a proof.
struct FakeSNProviderInitAndLoginParams final : InitAndLoginParams {
  explicit FakeSNProviderInitAndLoginParams(std::string userId = {}, std::string userName = {})
      : InitAndLoginParams(ProviderType::FakeSN, LoginType::Common),
        userId(std::move(userId)),
        userName(std::move(userName)) {}

  std::string userId, userName;
};

struct GooglePlayInitAndLoginParams final : InitAndLoginParams {
  explicit GooglePlayInitAndLoginParams(LoginType loginType = LoginType::Common)
      : InitAndLoginParams(ProviderType::Google, loginType) {}

  bool enableSaveGames = false, requestProfile = true, requestEmail = false, requestGender = false;
  std::vector<std::string> extraScopes;

  std::vector<std::string> ToScopesArray() const;
};

struct AppleIDProviderInitAndLoginParams final : InitAndLoginParams {
  explicit AppleIDProviderInitAndLoginParams(AppleLoginOptions options,
                                             LoginType loginType = LoginType::Common,
                                             Delegate<const std::string&> onRevoked = {})
      : InitAndLoginParams(ProviderType::AppleID, loginType),
        loginOptions(options),
        credentialsRevokedCallback(std::move(onRevoked)) {}

  AppleLoginOptions loginOptions;                           // what the player is asked to share
  Delegate<const std::string&> credentialsRevokedCallback;  // called only while the player is logged in

  // Whether the device itself has Apple's sign-in.
  static bool IsCurrentDeviceSupported() { return TheAppleSignIn().isSupported; }
  // Returns "name" or "email". If `loginOptions` has both or neither, returns an empty text.
  std::string ScopeAsString() const;
};

}  // namespace social_sdk
