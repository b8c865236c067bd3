#pragma once

#include "libs/http/HttpMessages.h"

namespace http {

// The hosts and the login data for the connection to the publisher's servers. The account client sets them
// after a login. Unknown values are empty.
struct BrambleHttpEnvironment {
  std::string Host;        // the account backend
  std::string StaticHost;  // for files that are the same for all players
  std::string Scheme;      // http when empty
  std::string Sandbox;     // a development server's name, sent in a cookie
  std::string ProjectIdent;
  std::string BuildVersion;
  std::string RequestAuth;  // a secret that proves who the player is
};

// Turns short addresses into complete ones.
class IUriFormatter {
 public:
  virtual ~IUriFormatter() = default;
  virtual const BrambleHttpEnvironment* Environment() const = 0;  // null until it is set
  virtual void SetEnvironment(BrambleHttpEnvironment environment) = 0;
  // Adds the scheme to "host.example/file", and also the publisher's host to "/user/get".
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
  // Sends pairs: to the account backend with POST in the body, to others with GET in the address.
  // `forceHttpMethod` overrides the method.
  virtual IBrambleTask<HttpResponse> RegisterRequest(std::string_view uriString, Pairs pairs = {},
                                                     CancellationToken token = {},
                                                     std::string_view forceHttpMethod = {}) = 0;
  // A complete address with `pairs` in its query. Keep it secret: it may contain the player's login data.
  virtual Uri FormatAndSignUri(std::string_view uriString, const Pairs& pairs = {}) const = 0;
};

}  // namespace http
