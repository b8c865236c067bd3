/*
 * Builds the log text for requests and responses and passes it to the LogManager under one tag. A
 * line combines an address with a body or a short note in its place. The request's `isPrivate`
 * flag governs both its own line and that of its response, which holds a copy of the request.
 */
#include "libs/http/HttpLogger.h"

#include "libs/base/Text.h"
#include "libs/http/HttpUtils.h"
#include "libs/logging/LogManager.h"
#include "libs/logging/WithoutSecrets.h"

namespace http {

namespace {

constexpr std::string_view LOG_TAG = "www►";

// The length is counted in UTF-16 units, the same measure that DataOf compares with its limit.
std::string Suppressed(std::string_view text) {
  return Format("DATA(Log suppressed. Length={0})", Utf16Length(text));
}

// Removes line ends, and groups of two or more white-space characters.
std::string InOneLine(std::string_view text) {
  constexpr std::string_view blanks = " \t\r\n\v\f";
  std::string line;
  // Each turn handles a run of blanks, then a run of other characters. "a b" stays as it is, while
  // "a  b" and "a\nb" both become "ab".
  for (size_t i = 0; i < text.size();) {
    size_t end = std::min(text.find_first_not_of(blanks, i), text.size());
    if (end - i == 1 && text[i] != '\n') line += text[i];
    i = end;
    size_t next = std::min(text.find_first_of(blanks, i), text.size());
    line += text.substr(i, next - i);
    i = next;
  }
  return line;
}

std::string AddressOf(const HttpRequest& request) {
  Uri uri = request.uri;
  if (request.isPrivate) {
    // ParseQueryString drops everything up to the first "?". With one put in front, a query such
    // as "a=b?c" keeps its start.
    Pairs pairs = HttpUtils::ParseQueryString("?" + uri.query);
    // "a=1&b" becomes "a=***&b=***".
    for (auto& [name, value] : pairs) value = "***";
    uri.query = HttpUtils::ToQueryString(pairs);
  }
  return WithoutSecrets(uri.ToText());
}

std::string DataOf(const HttpResponse& response, size_t maxResponseLength) {
  // The order matters: a failed response shows only its status and reason, and binary content is
  // recognised before its bytes are measured as text.
  if (!response.isSuccess()) return "ERROR: " + HttpUtils::HttpErrorMessage(response);
  if (response.text().empty()) return "DATA(Empty. Length=0)";
  if (HttpUtils::HasByteContent(response)) return "DATA(binary)";
  if (response.request.isPrivate || Utf16Length(response.text()) > maxResponseLength)
    return Suppressed(response.text());
  return "DATA : " + InOneLine(WithoutSecrets(response.text()));
}

}  // namespace

std::string HttpLogger::LineOf(const HttpRequest& request) {
  std::string body;
  if (request.content)
    body = request.isPrivate ? Suppressed(request.content->bytes) : WithoutSecrets(request.content->bytes);
  return Format("{0} {1}: {2}", AddressOf(request), request.method, body);
}

std::string HttpLogger::LineOf(const HttpResponse& response, size_t maxResponseLength,
                               std::string_view overrideRequestUri) {
  std::string address =
      overrideRequestUri.empty() ? AddressOf(response.request) : WithoutSecrets(overrideRequestUri);
  return address + " " + DataOf(response, maxResponseLength);
}

void HttpLogger::SendLog(std::string_view message) {
  LogManager::Instance().Log(LOG_TAG, LogLevel::Info, message);
}

}  // namespace http
