#pragma once

#include "libs/base/Cancellation.h"
#include "libs/base/Clock.h"
#include "libs/base/Delegate.h"
#include "social_sdk/api/Result.h"

namespace social_sdk {

// What the provider's answer must contain.
ENUM(OAuthResponseType, int32_t, Any = 0, Token, Code)

// The settings of a login on a provider's web page. Empty texts are left out of the page's address.
struct OAuthConnectionSettings {
  std::string authorizationUrl;
  std::string redirectUrl;  // where the provider sends the browser afterwards
  std::string appId, state;
  OAuthResponseType responseType = OAuthResponseType::Any;
  std::vector<std::string> permissions;
  std::vector<std::string> closeUrls;                        // at these addresses a web view closes
  OrderedMap<std::string, std::string> additionalQueryData;  // has priority over the other members
};

// What a login brings. All of it is secret, so it can't be turned into a text for logs.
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
