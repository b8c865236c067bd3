#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "libs/base/OrderedMap.h"

namespace engine {

// Maps host names to servers on this machine: for tests, and for the fake servers that ./play starts. All web
// requests and WebSockets use it. Connections to these servers always use plain http and ws.
class HostMap {
 public:
  // `host` without port; "*" stands for every host that has no entry. `server` is "127.0.0.1:8080",
  // "localhost:8080" or "[::1]:8080"; an address of another machine raises an ArgumentError.
  void Set(std::string host, std::string server);
  void Remove(std::string_view host);

  // The server that replaces this host, or none. This machine's names ("localhost") are never mapped.
  std::optional<std::string> Find(std::string_view host) const;
  const OrderedMap<std::string, std::string>& servers() const { return _servers; }

 private:
  OrderedMap<std::string, std::string> _servers;  // hosts in small letters
};

// Only for the main thread.
HostMap& TheHostMap();

}  // namespace engine
