#pragma once

#include <memory>

#include "libs/http/IBrambleHttpConnection.h"
#include "libs/tasks/IBrambleTask.h"

namespace http {

class BrambleUriFormatter : public IUriFormatter {
 public:
  const BrambleHttpEnvironment* Environment() const override {
    return _environment ? &*_environment : nullptr;
  }
  void SetEnvironment(BrambleHttpEnvironment environment) override { _environment = std::move(environment); }
  Uri FormatUri(std::string_view uriString) const override;

 private:
  std::optional<BrambleHttpEnvironment> _environment;
};

class BrambleHttpConnection : public IBrambleHttpConnection {
 public:
  explicit BrambleHttpConnection(
      std::shared_ptr<IHttpManager> httpMananger,
      std::unique_ptr<IUriFormatter> uriFormatter = std::make_unique<BrambleUriFormatter>());
  // Destroying `_httpMananger` calls the callbacks of its requests. After EndLife they don't use this object.
  ~BrambleHttpConnection() override { EndLife(); }

  const BrambleHttpEnvironment* Environment() const override { return _uriFormatter->Environment(); }
  void SetEnvironment(BrambleHttpEnvironment environment) override;
  Uri FormatUri(std::string_view uriString) const override { return _uriFormatter->FormatUri(uriString); }
  Uri FormatAndSignUri(std::string_view uriString, const Pairs& pairs = {}) const override;

  // If the address can't be formatted, the call raises an error; all other errors come through the task.
  IBrambleTask<HttpResponse> RegisterRequestJson(std::string_view uriString, std::string json,
                                                 CancellationToken token = {}) override;
  IBrambleTask<HttpResponse> RegisterRequest(std::string_view uriString, Pairs pairs = {},
                                             CancellationToken token = {},
                                             std::string_view forceHttpMethod = {}) override;
  IBrambleTask<HttpResponse> RegisterRequest(HttpRequest request, CancellationToken token = {}) override;
  void CancelAllRequests() override { _httpMananger->CancelAllRequests(); }

 private:
  // Whether the address is on the account backend's host, and isn't that of a file for all players.
  bool IsForBackend(const Uri& uri) const;
  // Whether the log must hide the contents of requests to this address, because they may contain login data.
  // True for the publisher's hosts, and for all hosts until SetEnvironment is called, except for files that
  // are the same for all players.
  bool IsPrivate(const Uri& uri) const;
  void AddCookie(HttpRequest& request) const;
  void Sign(Uri& uri) const;

  std::shared_ptr<IHttpManager> _httpMananger;
  std::unique_ptr<IUriFormatter> _uriFormatter;
  std::string _cookie;
};

}  // namespace http
