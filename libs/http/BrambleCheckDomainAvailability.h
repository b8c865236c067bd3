#pragma once

#include "libs/http/HttpMessages.h"
#include "libs/tasks/IBrambleTask.h"

namespace http {

// The publisher's servers can be reached under several domains. This class finds one that answers, remembers
// it for the next start, and replaces the domain in the publisher's host names by it.
class BrambleCheckDomainAvailability {
 public:
  // Finds the domain that answers. Later calls return the same domain. If none answers, the result is the
  // default domain for the next minute. If `httpManager` is null, the search makes a connection of its own.
  static IBrambleTask<std::string> Search(std::shared_ptr<IHttpManager> httpManager = nullptr);
  // Empty until the first search is over.
  static const std::string& ResultDomain();

  // Whether a host, or the host of an address, belongs to the publisher.
  static bool HostIsValidBrambleDomain(std::string_view host);
  // Replaces the domain of a host, or of an address's host, by the one that was found. Foreign hosts and
  // those for development stay as they are.
  static std::string NormalizeHostDomain(std::string_view url);
  static Uri NormalizeHostDomain(Uri uri);

  // Further domains to try.
  static void AddDomains(const std::vector<std::string>& domains);
  // Cancels the search. Forgets its result, also for the next start, and the domains that were added.
  static void ResetAndForget();
};

}  // namespace http
