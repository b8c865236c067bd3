/*
 * Checks a server when it is entered, so that Find can return an entry as it stands, and lowers
 * the host's letters on both sides, so that case doesn't matter.
 */
#include "engine/net/HostMap.h"

#include "engine/net/WebAddress.h"
#include "libs/base/Errors.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace engine {

void HostMap::Set(std::string host, std::string server) {
  if (!WebAddress::Parse("http://" + server).isLoopback())
    throw ArgumentError("Hosts are only mapped to servers on this machine", "server");
  _servers.Set(ToLower(host), std::move(server));
}

void HostMap::Remove(std::string_view host) { _servers.Remove(ToLower(host)); }

std::optional<std::string> HostMap::Find(std::string_view host) const {
  // Comes before the look-up: otherwise a "*" entry would also catch this machine's own names.
  if (WebAddress{.host = std::string(host)}.isLoopback()) return std::nullopt;
  const std::string* server = _servers.Find(ToLower(host));
  if (!server) server = _servers.Find("*");
  return server ? std::optional(*server) : std::nullopt;
}

HostMap& TheHostMap() { return ResettableSingleton<HostMap>(); }

}  // namespace engine
