#pragma once

#include <string>
#include <string_view>

namespace engine {

// A web address taken apart.
struct WebAddress {
  std::string scheme;  // in small letters
  std::string host;    // an IPv6 address in its brackets
  int port = 0;        // the scheme's default port when the address names none
  std::string target;  // path and query; characters that need escaping are escaped

  // A text that is no address raises an ArgumentError. Every scheme is accepted.
  static WebAddress Parse(std::string_view text);
  std::string ToText() const;
  // Whether the host is this machine itself.
  bool isLoopback() const;
};

}  // namespace engine
