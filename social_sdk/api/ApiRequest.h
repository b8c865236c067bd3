#pragma once

#include <memory>
#include <string>

#include "libs/base/Json.h"
#include "libs/http/HttpMessages.h"

namespace social_sdk {

using http::IHttpManager;
using QueryPairs = OrderedMap<std::string, std::string>;

// The backend that requests go to, and the session that they belong to. Requests share this object, so the id
// that a login brings reaches all later ones.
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
  std::string path;  // may have a query of its own
  Json data;         // null sends no body, a text is sent as it is
  QueryPairs additionalQuery;
};

}  // namespace social_sdk
