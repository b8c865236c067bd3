/*
 * Splits an address into its parts and writes it out again. Parse does the checking and returns
 * nothing for text it refuses, which the constructor turns into a FormatError. It removes the
 * scheme from the front and then the fragment, query and path from the back, until only host and
 * port are left.
 */
#include "libs/http/Uri.h"

#include <algorithm>

#include "libs/base/Errors.h"
#include "libs/base/Text.h"
#include "libs/logging/WithoutSecrets.h"

namespace http {

namespace {

bool IsLetterOrDigit(char c) {
  return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}

// Cuts `text` off before the first of these characters, and returns what was cut off.
std::string_view CutAt(std::string_view& text, std::string_view characters) {
  size_t place = text.find_first_of(characters);
  std::string_view rest = place == std::string_view::npos ? "" : text.substr(place);
  text = text.substr(0, place);
  return rest;
}

// A host in brackets is an IPv6 address, whose inside isn't checked here. Since "@" isn't among
// the permitted characters, "user@host" is refused.
bool IsHost(std::string_view host) {
  if (host.starts_with('[')) return host.ends_with(']') && host.size() > 2;
  return !host.empty() && std::ranges::all_of(host, [](char c) {
    return IsLetterOrDigit(c) || c == '-' || c == '.' || c == '_';
  });
}

}  // namespace

std::optional<Uri> Uri::Parse(std::string_view text) {
  // The cast matters where char is signed: bytes of non-ASCII characters would be negative and
  // count as control characters.
  if (std::ranges::any_of(text, [](char c) { return uint8_t(c) <= ' ' || c == '\\' || c == 0x7F; }))
    return std::nullopt;
  Uri uri;
  if (size_t colon = text.find("://"); colon != std::string_view::npos && colon < text.find_first_of("/?#")) {
    uri.scheme = ToLower(text.substr(0, colon));
    if (colon == 0 || !std::ranges::all_of(uri.scheme, IsLetterOrDigit)) return std::nullopt;
    text.remove_prefix(colon + 3);
  } else if (text.starts_with("//")) {
    text.remove_prefix(2);
  }

  // The order matters, because a fragment may contain "?" and "/", and a query "/". "h/a?b/c#d?e"
  // gives the fragment "d?e", the query "b/c" and the path "/a", leaving "h".
  std::string_view fragment = CutAt(text, "#"), query = CutAt(text, "?"), path = CutAt(text, "/");
  if (!fragment.empty()) uri.fragment = fragment.substr(1);
  if (!query.empty()) uri.query = query.substr(1);
  if (!path.empty()) uri.path = path;

  // In "[::1]:80" the search starts at the "]", so the colons of the address aren't taken for the
  // port's.
  size_t colon = text.find(':', text.starts_with('[') ? text.find(']') : 0);
  if (colon != std::string_view::npos) {
    auto port = ParseNumber<uint16_t>(text.substr(colon + 1));
    if (!port) return std::nullopt;
    uri.port = *port;
    text = text.substr(0, colon);
  }
  if (!IsHost(text)) return std::nullopt;
  uri.host = ToLower(text);
  return uri;
}

Uri::Uri(std::string_view text) {
  std::optional<Uri> parsed = Parse(text);
  // The message may end up in a log, so the text goes through WithoutSecrets.
  if (!parsed) throw FormatError("Not an address: " + WithoutSecrets(text));
  *this = std::move(*parsed);
}

std::string Uri::ToText() const {
  std::string text = scheme + "://" + host;
  if (port) text += ":" + std::to_string(port);
  text += path;
  if (!query.empty()) text += "?" + query;
  if (!fragment.empty()) text += "#" + fragment;
  return text;
}

std::string PercentEncode(std::string_view text) {
  std::string encoded;
  // Works byte by byte, so a character of several bytes gives several groups: "é" in UTF-8 becomes
  // "%C3%A9".
  for (char c : text) {
    if (IsLetterOrDigit(c) || std::string_view("-._~").find(c) != std::string_view::npos)
      encoded += c;
    else
      encoded += Format("%{0:X2}", uint8_t(c));
  }
  return encoded;
}

}  // namespace http
