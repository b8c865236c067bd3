#pragma once

#include "libs/http/HttpMessages.h"

namespace http {

// What the connection to the publisher's servers must know; the account client fills it after a login. A text
// is empty if its value is unknown.
struct BrambleHttpEnvironment {
  std::string Host;        // the account backend
  std::string StaticHost;  // files that all players share
  std::string Scheme;      // http when empty
  std::string Sandbox;     // a development server, which is sent as a cookie
  std::string ProjectIdent;
  std::string BuildVersion;
  std::string RequestAuth;  // what proves the player's login
};

// Turns short addresses into complete ones.
class IUriFormatter {
 public:
  virtual ~IUriFormatter() = default;
  virtual const BrambleHttpEnvironment* Environment() const = 0;  // null until it is set
  virtual void SetEnvironment(BrambleHttpEnvironment environment) = 0;
  // "/user/get" is on the publisher's host, "host.example/file" on another.
  virtual Uri FormatUri(std::string_view uriString) const = 0;
};

// The connection to the publisher's servers. It knows their hosts, adds the player's login to requests for
// the account backend, and finds the domain under which the servers can be reached.
class IBrambleHttpConnection : public IHttpManager, public IUriFormatter {
 public:
  using IHttpManager::RegisterRequest;
  // Sends JSON with POST.
  virtual IBrambleTask<HttpResponse> RegisterRequestJson(std::string_view uriString, std::string json,
                                                         CancellationToken token = {}) = 0;
  // Sends pairs: as a form with POST to the account backend, in the address with GET to all other hosts.
  // `forceHttpMethod` overrides the method.
  virtual IBrambleTask<HttpResponse> RegisterRequest(std::string_view uriString, Pairs pairs = {},
                                                     CancellationToken token = {},
                                                     std::string_view forceHttpMethod = {}) = 0;
  // A signed address, which others may open in the player's name.
  virtual Uri FormatAndSignUri(std::string_view uriString, const Pairs& pairs = {}) const = 0;
};

}  // namespace http
