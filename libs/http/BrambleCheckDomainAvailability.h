#pragma once

#include "libs/http/HttpMessages.h"
#include "libs/tasks/IBrambleTask.h"

namespace http {

// The publisher's servers can be reached under several domains. This class finds one that answers, and puts
// it into their addresses. The next start tries it first.
class BrambleCheckDomainAvailability {
 public:
  // Finds a domain that answers. Later calls return the same one. If none answers, the result is the first of
  // `makerDomains`, and calls after a minute search again. If `httpManager` is null, creates a connection.
  static IBrambleTask<std::string> Search(std::shared_ptr<IHttpManager> httpManager = nullptr);
  // Empty until the first search is over.
  static const std::string& ResultDomain();

  // Whether a host, or the host of an address, belongs to the publisher.
  static bool HostIsValidBrambleDomain(std::string_view host);
  // Puts the domain that Search has found into an address or host name of the publisher. Development servers,
  // and addresses that aren't the publisher's, are returned unchanged.
  static std::string NormalizeHostDomain(std::string_view url);
  static Uri NormalizeHostDomain(Uri uri);

  // Adds domains to try.
  static void AddDomains(const std::vector<std::string>& domains);
  // Cancels the search. Forgets the domain that was found, also on the device, and those of AddDomains.
  static void ResetAndForget();
};

}  // namespace http
