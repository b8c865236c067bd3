/*
 * Checks that an address is split into its parts and written back in a uniform form, and that
 * doubtful addresses are refused.
 */
#include "libs/http/Uri.h"

#include <doctest/doctest.h>

using namespace http;

TEST_CASE("addresses are split into their parts and put together again") {
  // The first "?" begins the query and the first "#" the fragment; later ones belong to the text.
  // Scheme and host become lower case.
  Uri uri("HTTPS://Town.Example:8443/a/b?c=d?e#f#g");
  CHECK(uri.scheme == "https");
  CHECK(uri.host == "town.example");
  CHECK(uri.port == 8443);
  CHECK(uri.path == "/a/b");
  CHECK(uri.query == "c=d?e");
  CHECK(uri.fragment == "f#g");

  const std::pair<std::string, std::string> cases[] = {
      {"town.example", "http://town.example/"},
      {"//town.example?a=b://c", "http://town.example/?a=b://c"},
      {"http://[::1]:80/x", "http://[::1]:80/x"},
      // addresses in which different parsers may find different hosts
      {"https://town.example@evil.example/", ""},
      {"https://evil.example\\.town.example/", ""},
      {"https://town.example /", ""},
      {"https://", ""},
      {"/only/a/path", ""},
      {"http://town.example:x/", ""},
  };
  // An empty expected text stands for an address that Parse() refuses.
  for (const auto& [text, whole] : cases) {
    std::optional<Uri> parsed = Uri::Parse(text);
    CHECK((parsed ? parsed->ToText() : "") == whole);
  }
}
