#pragma once

#include "social_sdk/oauth/IOAuthController.h"

namespace social_sdk {

class IOAuthResultParser {
 public:
  virtual ~IOAuthResultParser() = default;
  virtual OAuthResult GetOAuthResult(std::string_view response, OAuthResponseType responseType) = 0;
};

// Reads the login's result from the address to which the provider has redirected the browser. The values stay
// URL-encoded.
class DefaultOAuthParser final : public IOAuthResultParser {
 public:
  OAuthResult GetOAuthResult(std::string_view response, OAuthResponseType responseType) override;
};

// Reads the login's result from a JSON object. If the object has an "error", the result is a failure. Text
// that isn't JSON raises a JsonError.
class JsonOAuthParser final : public IOAuthResultParser {
 public:
  OAuthResult GetOAuthResult(std::string_view response, OAuthResponseType responseType) override;
};

}  // namespace social_sdk
