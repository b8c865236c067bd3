#pragma once

#include "social_sdk/oauth/IOAuthController.h"

namespace social_sdk {

class IOAuthResultParser {
 public:
  virtual ~IOAuthResultParser() = default;
  virtual OAuthResult GetOAuthResult(std::string_view response, OAuthResponseType responseType) = 0;
};

// Reads the login's result from the address to which the browser was redirected. Values stay URL-encoded.
class DefaultOAuthParser final : public IOAuthResultParser {
 public:
  OAuthResult GetOAuthResult(std::string_view response, OAuthResponseType responseType) override;
};

// Reads the login's result from a JSON object. An "error" in it means failure. Other text raises a JsonError.
class JsonOAuthParser final : public IOAuthResultParser {
 public:
  OAuthResult GetOAuthResult(std::string_view response, OAuthResponseType responseType) override;
};

}  // namespace social_sdk
