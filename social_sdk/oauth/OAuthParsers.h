#pragma once

#include "social_sdk/oauth/IOAuthController.h"

namespace social_sdk {

class IOAuthResultParser {
 public:
  virtual ~IOAuthResultParser() = default;
  virtual OAuthResult GetOAuthResult(std::string_view response, OAuthResponseType responseType) = 0;
};

// Reads the address at which the browser has ended. Doesn't decode its values.
class DefaultOAuthParser final : public IOAuthResultParser {
 public:
  OAuthResult GetOAuthResult(std::string_view response, OAuthResponseType responseType) override;
};

// Reads a JSON object. Fails only if the JSON has an "error"; text that isn't JSON raises a JsonError.
class JsonOAuthParser final : public IOAuthResultParser {
 public:
  OAuthResult GetOAuthResult(std::string_view response, OAuthResponseType responseType) override;
};

}  // namespace social_sdk
