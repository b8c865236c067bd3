#pragma once

#include "libs/http/HttpMessages.h"

namespace http {

struct HttpUtils {
  // For example "NotFound: no such player"; empty if the request succeeded.
  static std::string HttpErrorMessage(const HttpResponse& response);
  // Whether the body is binary data, not text.
  static bool HasByteContent(const HttpResponse& response);

  // Adds pairs to the query. AddQueryUnique first removes pairs with the same names.
  static void AddQuery(Uri& uri, const Pairs& pairs);
  static void AddQueryUnique(Uri& uri, const Pairs& pairs);

  // Joins pairs to "a=1&b=2". `uriEscape` escapes the names and values.
  static std::string ToQueryString(const Pairs& pairs, bool uriEscape = false);
  // Reads the pairs of a query, or of an address with a query. Escaped characters stay escaped.
  static Pairs ParseQueryString(std::string_view text);
  // If a name occurs twice, the later value is used.
  static OrderedMap<std::string, std::string> ParseQueryStringToDictionary(std::string_view text);

  // If the request has a header already, the new value is appended.
  static void AddHeaders(HttpRequest& request, const OrderedMap<std::string, std::string>& headers);
};

}  // namespace http
