#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "libs/base/Namespaces.h"

namespace http {

// Names with values, in order; a name may come more than once.
using Pairs = std::vector<std::pair<std::string, std::string>>;

// The address of something on a web server, in its parts. Only addresses that every reader takes apart in the
// same way are accepted: no user names, no blanks, no backslashes.
struct Uri {
  std::string scheme = "http";
  std::string host;  // in small letters
  int port = 0;      // 0 is the scheme's own
  std::string path = "/";
  std::string query;     // without its "?"
  std::string fragment;  // without its "#"

  Uri() = default;
  // Raises a FormatError when `text` is no address. Without a scheme it is one of http.
  explicit Uri(std::string_view text);
  static std::optional<Uri> Parse(std::string_view text);

  std::string ToText() const;
  bool operator==(const Uri&) const = default;
};

// Writes everything but letters, digits and "-._~" as %XX.
std::string PercentEncode(std::string_view text);

}  // namespace http
