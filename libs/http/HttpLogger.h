#pragma once

#include "libs/http/HttpMessages.h"

namespace http {

// Formats requests and responses for the log. Secrets are replaced by "***". With `isPrivate`, so are all
// values in the query, and the bodies are left out.
struct HttpLogger {
  static std::string LineOf(const HttpRequest& request);
  // A body of more than `maxResponseLength` characters is left out.
  static std::string LineOf(const HttpResponse& response, size_t maxResponseLength,
                            std::string_view overrideRequestUri = {});
  static void SendLog(std::string_view message);
};

}  // namespace http
