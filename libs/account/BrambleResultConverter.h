#pragma once

#include "libs/account/BrambleResults.h"
#include "libs/http/HttpMessages.h"
#include "social_sdk/api/LoginRecords.h"

namespace account {

// Converts answers of the social SDK and the backend into the account client's results. Merges use the same.
struct BrambleResultConverter {
  static BrambleAuthorizeResult ConvertAuthJsonToBrambleAuthResult(
      const social_sdk::AuthorizeResult& kinswayAuthResult);
  static BrambleAuthorizeResult ConvertServerResponseToBrambleAuthResult(
      const social_sdk::ServerAuthorizeResult& projectServerResult);
  // A login that has succeeded raises an error.
  static BrambleAuthorizeResult ConvertLoginFailToBrambleAuthResult(
      const social_sdk::InitAndLoginResult& kinswayLoginResult);
  static BrambleAuthorizeResult ConvertNeedGdprToBrambleAuthResult();

  // Reads why the project refuses into `type` and `message`. Gives the object that came with it, or null.
  static Json ParseProjectServerError(int32_t code, const Json& errorData, BrambleAuthorizeError& type,
                                      std::string& message);
  // An answer of the project's own server. A body that is no JSON object raises a FormatError.
  static social_sdk::ServerAuthorizeResult ParseProjectServerResponse(const http::HttpResponse& response);
};

}  // namespace account
