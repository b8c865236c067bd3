#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "libs/base/OrderedMap.h"
#include "libs/http/Uri.h"
#include "libs/utils/IRequestResponseManager.h"

namespace http {

struct HttpContent {
  std::string bytes;
  std::string type = "text/plain; charset=utf-8";
};

struct HttpRequest {
  std::string method = "GET";
  Uri uri;
  OrderedMap<std::string, std::string> headers;
  std::optional<HttpContent> content;
  bool isPrivate = false;  // keeps the query's values, and the bodies of request and response, out of the log
};

// The answer to a request. If there was none, the status is 0 and the reason says why.
struct HttpResponse {
  int32_t statusCode = 0;
  std::string reasonPhrase;
  OrderedMap<std::string, std::string> headers;
  std::optional<HttpContent> content;
  HttpRequest request;

  bool isSuccess() const { return statusCode >= 200 && statusCode <= 299; }
  // The body, empty when there is none.
  const std::string& text() const;
};

// Sends requests. A task also resolves if its request has failed: check the status, which is 0 if no server
// was reached. A cancelled request rejects.
using IHttpManager = IRequestResponseManager<HttpRequest, HttpResponse>;

}  // namespace http
