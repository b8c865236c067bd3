#pragma once

#include <string>
#include <string_view>

namespace engine {

struct WebAddress {
  std::string scheme;  // in small letters
  std::string host;    // an IPv6 address is in brackets
  int port = 0;        // by default 443 for https and wss, otherwise 80
  std::string target;  // path and query; characters that need escaping are escaped

  // A text that is no address raises an ArgumentError. Every scheme is accepted.
  static WebAddress Parse(std::string_view text);
  std::string ToText() const;
  // Whether the host is this machine itself.
  bool isLoopback() const;
};

}  // namespace engine
