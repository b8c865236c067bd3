#include "engine/net/WebAddress.h"

#include <curl/curl.h>

#include <memory>

#include "libs/base/Errors.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

// One part of an address, such as its host. Empty if it is missing.
std::string Part(CURLU* address, CURLUPart part, unsigned flags = 0) {
  char* text = nullptr;
  if (curl_url_get(address, part, &text, flags) != CURLUE_OK) return {};
  std::string copy = text;
  curl_free(text);
  return copy;
}

}  // namespace

WebAddress WebAddress::Parse(std::string_view text) {
  std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parsed(curl_url(), curl_url_cleanup);
  constexpr unsigned flags = CURLU_NON_SUPPORT_SCHEME | CURLU_ALLOW_SPACE | CURLU_URLENCODE;
  // The error doesn't quote the address, which may contain secrets.
  if (CURLUcode code = curl_url_set(parsed.get(), CURLUPART_URL, std::string(text).c_str(), flags))
    throw ArgumentError(std::string("Not a web address: ") + curl_url_strerror(code), "uri");

  WebAddress address;
  address.scheme = ToLower(Part(parsed.get(), CURLUPART_SCHEME));
  address.host = Part(parsed.get(), CURLUPART_HOST);
  bool secure = address.scheme == "https" || address.scheme == "wss";
  address.port = ParseNumber<int>(Part(parsed.get(), CURLUPART_PORT)).value_or(secure ? 443 : 80);
  std::string query = Part(parsed.get(), CURLUPART_QUERY);
  address.target = Part(parsed.get(), CURLUPART_PATH) + (query.empty() ? "" : "?" + query);
  return address;
}

std::string WebAddress::ToText() const { return scheme + "://" + host + ":" + std::to_string(port) + target; }

bool WebAddress::isLoopback() const {
  return EqualsIgnoreCase(host, "localhost") || host == "127.0.0.1" || host == "[::1]";
}

}  // namespace engine
