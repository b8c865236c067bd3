#pragma once

#include "libs/http/HttpMessages.h"
#include "libs/tasks/IBrambleTask.h"

namespace http {

// The publisher's servers can be reached under several domains. This class finds a domain that answers, and
// puts it into the addresses of the publisher's servers. The next start of the game tries this domain first.
class BrambleCheckDomainAvailability {
 public:
  // Finds a domain that answers. Later calls return the same domain without a new search. If no domain
  // answers, the result is the first of `makerDomains`. A call at least one minute later then starts a new
  // search. If `httpManager` is null, the search creates a connection.
  static IBrambleTask<std::string> Search(std::shared_ptr<IHttpManager> httpManager = nullptr);
  // Empty until the first search is over.
  static const std::string& ResultDomain();

  // Whether a host, or the host of an address, belongs to the publisher.
  static bool HostIsValidBrambleDomain(std::string_view host);
  // Puts the domain that Search has found into an address or host name of the publisher. Development servers,
  // and addresses that aren't the publisher's, are returned unchanged.
  static std::string NormalizeHostDomain(std::string_view url);
  static Uri NormalizeHostDomain(Uri uri);

  // Adds domains under which the publisher's servers may be reached.
  static void AddDomains(const std::vector<std::string>& domains);
  // Cancels the search, and removes the domains that AddDomains has added. Also forgets the domain that was
  // found, and deletes it from the device's preferences.
  static void ResetAndForget();
};

}  // namespace http
