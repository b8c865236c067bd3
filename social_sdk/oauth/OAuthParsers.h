#pragma once

#include "social_sdk/oauth/IOAuthController.h"

namespace social_sdk {

class IOAuthResultParser {
 public:
  virtual ~IOAuthResultParser() = default;
  virtual OAuthResult GetOAuthResult(std::string_view response, OAuthResponseType responseType) = 0;
};

// Of the address at which the browser has ended. Its values stay as they are written there.
class DefaultOAuthParser final : public IOAuthResultParser {
 public:
  OAuthResult GetOAuthResult(std::string_view response, OAuthResponseType responseType) override;
};

// Of a JSON object. Only an error in it makes a failure; what is no JSON raises a JsonError.
class JsonOAuthParser final : public IOAuthResultParser {
 public:
  OAuthResult GetOAuthResult(std::string_view response, OAuthResponseType responseType) override;
};

}  // namespace social_sdk
