#pragma once

#include "libs/base/Cancellation.h"
#include "libs/base/Clock.h"
#include "libs/base/Delegate.h"
#include "social_sdk/api/Result.h"

namespace social_sdk {

// What the provider's answer must contain.
ENUM(OAuthResponseType, int32_t, Any = 0, Token, Code)

// The settings of a login on a provider's web page.
struct OAuthConnectionSettings {
  std::string authorizationUrl;
  std::string redirectUrl;  // where the provider sends the browser after the login
  std::string appId, state;
  OAuthResponseType responseType = OAuthResponseType::Any;
  std::vector<std::string> permissions;
  std::vector<std::string> closeUrls;  // the web view closes at these addresses
  // Further parameters for the login page. They replace those of the same name from the other members.
  OrderedMap<std::string, std::string> additionalQueryData;
};

// The codes and tokens that a login returns: secrets. Without FIELDS, logs can't show this struct.
struct OAuthTokenData {
  std::string authorizationCode, authorizationToken, secretKey, refreshToken, userId, tokenType;
  int32_t expiresIn = -1;
  DateTime timeStart;
};
using OAuthResult = Result<OAuthTokenData>;

// Shows the player the provider's page, and receives the answer.
class IOAuthController {
 public:
  using Callback = Delegate<const OAuthResult&>;
  virtual ~IOAuthController() = default;

  // `callback` is called once.
  virtual void Login(OAuthConnectionSettings connection, Callback callback, CancellationToken token) = 0;
  virtual void Logout() = 0;
};

}  // namespace social_sdk
