#pragma once

#include <memory>
#include <string>

#include "libs/base/Json.h"
#include "libs/http/HttpMessages.h"

namespace social_sdk {

using http::IHttpManager;
using QueryPairs = OrderedMap<std::string, std::string>;

// The backend that requests go to, and the session that they belong to. The SDK's requests share this object:
// after a login, they are sent with the new session's id.
struct ApiRequestSession {
  std::string sandbox;
  bool isDev = false;
  std::string sessionId;  // a secret
};
using ApiRequestSessionPtr = std::shared_ptr<ApiRequestSession>;

struct ApiRequest {
  // Logs an error when the session or the path is missing.
  ApiRequest(ApiRequestSessionPtr session, std::string path, Json data = {});

  ApiRequestSessionPtr session;
  std::string path;  // may contain a query
  Json data;         // the request's body; null sends no body, and a text is sent without quotes
  QueryPairs additionalQuery;
};

}  // namespace social_sdk
