/*
 * Converts between query strings and pairs, edits the query of an address, merges headers, and
 * describes failed responses and body types. The functions keep no state and work on their
 * arguments alone. Pairs keep their order and repeated names, whereas the dictionary form holds
 * one value per name.
 */
#include "libs/http/HttpUtils.h"

#include <algorithm>

#include "libs/base/Text.h"
#include "libs/http/HttpStatusCode.h"

namespace http {

namespace {

constexpr std::string_view _stringContentTypes[] = {
    "application/json", "application/ld+json", "application/xml", "text/css",
    "text/csv",         "text/html",           "text/plain",      "text/xml"};

// Without a "=", find returns npos and the whole item is the name.
std::string_view NameIn(std::string_view pair) { return pair.substr(0, pair.find('=')); }

}  // namespace

const std::string& HttpResponse::text() const {
  static const std::string nothing;
  return content ? content->bytes : nothing;
}

std::string HttpUtils::HttpErrorMessage(const HttpResponse& response) {
  if (response.isSuccess()) return "";
  std::string name = NameOf(HttpStatusCode(response.statusCode));
  return response.reasonPhrase.empty() ? name : name + ": " + response.reasonPhrase;
}

bool HttpUtils::HasByteContent(const HttpResponse& response) {
  if (!response.content) return false;
  const std::string& type = response.content->type;
  // Parameters are cut off first, so "text/plain; charset=utf-8" is looked up as "text/plain". The
  // comparison is case-sensitive, and a type that isn't in the list counts as binary.
  return std::ranges::find(_stringContentTypes, Trim(type.substr(0, type.find(';')))) ==
         std::end(_stringContentTypes);
}

void HttpUtils::AddQuery(Uri& uri, const Pairs& pairs) {
  if (pairs.empty()) return;
  if (!uri.query.empty()) uri.query += "&";
  // Escaping keeps a "&" or "=" inside a value from splitting it: "x&y" is added as "x%26y".
  uri.query += ToQueryString(pairs, true);
}

// Setting a=3 on "a=1&b=2" gives "b=2&a=3", so a replaced pair moves to the end. If `pairs` itself
// repeats a name, both of its values are added.
void HttpUtils::AddQueryUnique(Uri& uri, const Pairs& pairs) {
  std::vector<std::string> old = Split(uri.query, '&');
  std::erase_if(old, [&](const std::string& item) {
    return std::ranges::any_of(pairs, [&](const auto& pair) { return pair.first == NameIn(item); });
  });
  uri.query = Join(old, "&");
  AddQuery(uri, pairs);
}

std::string HttpUtils::ToQueryString(const Pairs& pairs, bool uriEscape) {
  std::string text;
  for (const auto& [name, value] : pairs) {
    if (!text.empty()) text += "&";
    text += uriEscape ? PercentEncode(name) + "=" + PercentEncode(value) : name + "=" + value;
  }
  return text;
}

Pairs HttpUtils::ParseQueryString(std::string_view text) {
  text.remove_prefix(text.find('?') + 1);  // without a "?" nothing is removed
  Pairs pairs;
  if (text.empty()) return pairs;
  for (const std::string& item : Split(text, '&')) {
    std::string_view name = NameIn(item);
    // The limit covers items without "=": for "a" the start would be 2, past the end, and substr
    // would throw. Only the first "=" separates, so "a=b=c" has the value "b=c".
    pairs.emplace_back(name, item.substr(std::min(name.size() + 1, item.size())));
  }
  return pairs;
}

OrderedMap<std::string, std::string> HttpUtils::ParseQueryStringToDictionary(std::string_view text) {
  OrderedMap<std::string, std::string> values;
  for (const auto& [name, value] : ParseQueryString(text)) values.Set(name, value);
  return values;
}

// TryAdd leaves an existing value alone and reports it, and then the new one is joined on: "x" and
// "y" become "x, y".
void HttpUtils::AddHeaders(HttpRequest& request, const OrderedMap<std::string, std::string>& headers) {
  for (const auto& [name, value] : headers)
    if (!request.headers.TryAdd(name, value)) request.headers.At(name) += ", " + value;
}

}  // namespace http
