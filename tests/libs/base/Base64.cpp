/*
 * Checks Base64 against a table, in the standard and the URL alphabet, and that malformed text is
 * refused.
 */
#include "libs/base/Base64.h"

#include <doctest/doctest.h>

using namespace base;

TEST_CASE("Base64 is encoded and decoded") {
  struct Case {
    std::string_view bytes, text, url;
  } cases[] = {
      {"", "", ""},
      {"f", "Zg==", "Zg"},
      {"fo", "Zm8=", "Zm8"},
      {"foo", "Zm9v", "Zm9v"},
      {"\xFB\xFF\xBF!", "+/+/IQ==", "-_-_IQ"},
  };
  for (const Case& c : cases) {
    CHECK(ToBase64(c.bytes) == c.text);
    CHECK(ToBase64Url(c.bytes) == c.url);
    CHECK(FromBase64(c.text) == c.bytes);
    // The same decoder takes both alphabets, and needs no padding if it is left out entirely.
    CHECK(FromBase64(c.url) == c.bytes);
  }
  for (std::string_view broken : {"Z", "Zg=", "Zg=a", "Z===", "Zg==Zg==", "Zm9v\n", "====", "Zm8é"})
    CHECK_FALSE(FromBase64(broken));
}
