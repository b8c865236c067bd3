#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "libs/base/OrderedMap.h"

namespace engine {

// Maps host names to servers on this machine: for tests, and for the fake servers that ./play starts. All web
// requests and WebSockets use this map. Connections to the mapped servers use plain http and ws, even if the
// address says https or wss.
class HostMap {
 public:
  // `host` without port; "*" stands for every host that has no entry. `server` is "127.0.0.1:8080",
  // "localhost:8080" or "[::1]:8080"; an address of another machine raises an ArgumentError.
  void Set(std::string host, std::string server);
  void Remove(std::string_view host);

  // The server that stands in for this host, or none if the host isn't mapped. This machine's own names and
  // addresses, such as "localhost", are never mapped.
  std::optional<std::string> Find(std::string_view host) const;
  const OrderedMap<std::string, std::string>& servers() const { return _servers; }

 private:
  OrderedMap<std::string, std::string> _servers;  // hosts in small letters
};

// Use the map only on the main thread.
HostMap& TheHostMap();

}  // namespace engine
