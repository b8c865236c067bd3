#pragma once

#include "libs/base/Delegate.h"
#include "social_sdk/api/ApiRequest.h"
#include "social_sdk/api/Result.h"

namespace social_sdk {

class IAccessTokenGateway {
 public:
  virtual ~IAccessTokenGateway() = default;
  virtual std::string accessToken() const = 0;
};

// Keeps access tokens on the device, each with the permissions that it gives.
class ICachedAccessTokenGateway {
 public:
  using Permissions = std::optional<std::vector<std::string>>;

  virtual ~ICachedAccessTokenGateway() = default;
  // Returns nullopt if no token is stored, or if the token lacks a required permission.
  virtual std::optional<std::string> LoadAccessToken(const std::string& key,
                                                     const Permissions& permissionsRequired) = 0;
  virtual void SaveAccessToken(const std::string& key, const std::string& accessToken,
                               const Permissions& permissions) = 0;
};

// Stores the tokens in the preferences, encrypted by the device's key store.
class PreferencesCachedAccessTokenGateway final : public ICachedAccessTokenGateway {
 public:
  std::optional<std::string> LoadAccessToken(const std::string& key,
                                             const Permissions& permissionsRequired) override;
  void SaveAccessToken(const std::string& key, const std::string& accessToken,
                       const Permissions& permissions) override;
};

struct TokenResponse : ApiResponseBase {
  std::string accessToken;
  FIELDS_AFTER(ApiResponseBase, As("access_token", accessToken))
};

struct TokenRequestExtensions {
  // Asks the backend for a new token. After a failure, the response has an `error`.
  static void SendUpdateAccessTokenRequest(Ref<IHttpManager> http, std::string accessToken,
                                           ApiRequestSessionPtr session,
                                           Delegate<const TokenResponse&> callback,
                                           CancellationToken token = {});
};

}  // namespace social_sdk
