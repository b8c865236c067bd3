#pragma once

#include "libs/http/HttpMessages.h"
#include "libs/tasks/IBrambleTask.h"

namespace http {

// The publisher's servers can be reached under more than one domain. This finds one that answers, remembers
// it for the next start, and from then on moves the publisher's host names there.
class BrambleCheckDomainAvailability {
 public:
  // The domain that answers, found once. When none does it is the default one for the next minute. It sends
  // over `httpManager`, or over a connection of its own.
  static IBrambleTask<std::string> Search(std::shared_ptr<IHttpManager> httpManager = nullptr);
  // Empty until the first search is over.
  static const std::string& ResultDomain();

  // Whether a host, or the host of an address, belongs to the publisher.
  static bool HostIsValidBrambleDomain(std::string_view host);
  // Moves a host, or the host of an address, to the domain that was found. Hosts of others and those for
  // development stay.
  static std::string NormalizeHostDomain(std::string_view url);
  static Uri NormalizeHostDomain(Uri uri);

  // Further domains to try.
  static void AddDomains(const std::vector<std::string>& domains);
  // Cancels the search and forgets its result, also for the next start.
  static void ResetAndForget();
};

}  // namespace http
