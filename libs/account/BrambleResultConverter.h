#pragma once

#include "libs/account/BrambleResults.h"
#include "libs/http/HttpMessages.h"
#include "social_sdk/api/LoginRecords.h"

namespace account {

// Converts answers of the social SDK and the backend into the account client's results.
struct BrambleResultConverter {
  static BrambleAuthorizeResult ConvertAuthJsonToBrambleAuthResult(
      const social_sdk::AuthorizeResult& kinswayAuthResult);
  static BrambleAuthorizeResult ConvertServerResponseToBrambleAuthResult(
      const social_sdk::ServerAuthorizeResult& projectServerResult);
  // Raises an error if the login has succeeded.
  static BrambleAuthorizeResult ConvertLoginFailToBrambleAuthResult(
      const social_sdk::InitAndLoginResult& kinswayLoginResult);
  static BrambleAuthorizeResult ConvertNeedGdprToBrambleAuthResult();

  // Stores in `type` and `message` why the game's server refused. Returns the refusal's JSON object, or null.
  static Json ParseProjectServerError(int32_t code, const Json& errorData, BrambleAuthorizeError& type,
                                      std::string& message);
  // Reads the answer to a merge request. A body that is no JSON object raises a FormatError.
  static social_sdk::ServerAuthorizeResult ParseProjectServerResponse(const http::HttpResponse& response);
};

}  // namespace account
