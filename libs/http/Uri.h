#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "libs/base/Namespaces.h"

namespace http {

// Names and their values, in order; a name may occur more than once.
using Pairs = std::vector<std::pair<std::string, std::string>>;

// A web address, split into its parts. Addresses with user names, spaces or backslashes aren't accepted,
// because some programs read them in a different way.
struct Uri {
  std::string scheme = "http";
  std::string host;  // in small letters
  int port = 0;      // 0 is the scheme's default
  std::string path = "/";
  std::string query;     // without its "?"
  std::string fragment;  // without its "#"

  Uri() = default;
  // Raises a FormatError if `text` isn't an address. If `text` has no scheme, the scheme is http.
  explicit Uri(std::string_view text);
  static std::optional<Uri> Parse(std::string_view text);

  std::string ToText() const;
  bool operator==(const Uri&) const = default;
};

// Writes everything but letters, digits and "-._~" as %XX.
std::string PercentEncode(std::string_view text);

}  // namespace http
