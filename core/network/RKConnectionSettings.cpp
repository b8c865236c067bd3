/*
 * Collects the login data and the back ends for a connection, checking each host before anything
 * of it is stored.
 */
#include "core/network/RKConnectionSettings.h"

#include <algorithm>

namespace network {

RKConnectionSettings::RKConnectionSettings(std::string authString, std::string someExtra)
    : authString(std::move(authString)), extra{{"some_extra", std::move(someExtra)}} {}

void RKConnectionSettings::Add(std::string id, std::string_view host, bool isMainBack) {
  size_t scheme = host.find("://");
  if (scheme == 0 || scheme == host.npos || scheme + 3 == host.size())
    throw FormatError("The host of the back end " + id + " is no absolute address");
  if (isMainBack) mainBackId = id;
  std::string url = std::string(host) + "/";
  // Back ends on the same host share one entry.
  if (std::ranges::find(urls, url) == urls.end()) urls.push_back(std::move(url));
  backIds.insert(isMainBack ? backIds.begin() : backIds.end(), std::move(id));
}

}  // namespace network
