/*
 * Compares texts before and after masking: the value of a secret key becomes ***, and the rest
 * stays as it was, character for character.
 */
#include "libs/logging/WithoutSecrets.h"

#include <doctest/doctest.h>

using logging::WithoutSecrets;

TEST_CASE("secrets are masked in all kinds of texts") {
  // Similar keys must stay: "sid" is masked but "side" isn't, "token" but not "tokens", "sig" but
  // not "design". A value ends where its format ends it: at & in a query, or at the closing quote
  // or bracket in JSON, even if an escaped quote or a "}" in a string comes earlier. A value that
  // is cut off is masked to the end.
  const std::pair<std::string, std::string> cases[] = {
      {"https://a.b/c?x=1&request_auth=ab%26cd,e&version=2#top",
       "https://a.b/c?x=1&request_auth=***&version=2#top"},
      {"wss://a.b/?sid=77&side=left", "wss://a.b/?sid=***&side=left"},
      {R"({"id":1,"access_token" : "a\"b}","level":2})", R"({"id":1,"access_token" : ***,"level":2})"},
      {R"({"auth_params":{"code":"}","n":[1,2]},"level":2})", R"({"auth_params":***,"level":2})"},
      {R"({"Token":12345,"level":2})", R"({"Token":***,"level":2})"},
      // JSON inside a JSON text, and inside a form
      {R"({"body":"{\"password\":\"abc\",\"level\":2}"})", R"({"body":"{\"password\":***,\"level\":2}"})"},
      {"data=%7B%22push_token%22%3A%22abc%22%2C%22level%22%3A2%7D&x=1",
       "data=%7B%22push_token%22%3A***%2C%22level%22%3A2%7D&x=1"},
      {"back=https%3A%2F%2Fa.b%3Ftoken%3Dabc%26x%3D1", "back=https%3A%2F%2Fa.b%3Ftoken%3D***%26x%3D1"},
      {R"({"author":"ann","tokens":3,"Authorization":"x","sig":"x","design":1})",
       R"({"author":"ann","tokens":3,"Authorization":***,"sig":***,"design":1})"},
      // cut off, or without a secret
      {R"({"token":"abc)", R"({"token":***)"},
      {"token=", "token=***"},
      {"the token was lost", "the token was lost"},
  };
  for (const auto& [sent, shown] : cases) CHECK(WithoutSecrets(sent) == shown);
}
