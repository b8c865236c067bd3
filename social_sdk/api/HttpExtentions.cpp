/*
 * Turns an ApiRequest into an HTTP message for the backend, and converts between query texts and
 * pairs. ToHttpRequest collects the query from the path, the additional pairs and the session,
 * then writes it into the URI through ToQueryString. AddOnce guards this merge as well as
 * ParseQueryString, so a key that comes from two places raises an error instead of one value
 * silently winning.
 */
#include "social_sdk/api/HttpExtentions.h"

#include "engine/net/LoopbackListener.h"
#include "libs/http/HttpUtils.h"
#include "social_sdk/common/KinswayConstants.h"
#include "social_sdk/common/KinswayEngineUtils.h"
#include "social_sdk/common/KinswaySettings.h"

namespace social_sdk {

namespace {
void AddOnce(QueryPairs& pairs, std::string key, std::string value) {
  if (!pairs.TryAdd(std::move(key), std::move(value)))
    throw ArgumentError("A key comes twice in the query", "query");
}
}  // namespace

std::string HttpExtentions::BuildHost(bool isDev, std::string_view sandbox) {
  using namespace KinswayConstants::Http;
  // With the sandbox "qa", the host is "qa-" followed by DEVELOPMENT_HOST; with an empty one, the
  // dash goes too. Production ignores the sandbox.
  if (isDev) return Format("{0}{1}{2}", sandbox, sandbox.empty() ? "" : "-", DEVELOPMENT_HOST);
  return Format("{0}.{1}", KinswaySettings::config().general.productionSubdomain(), DEFAULT_DOMAIN);
}

http::HttpRequest HttpExtentions::ToHttpRequest(const ApiRequest& request) {
  // Works on a copy of the shared session. A null session counts as an empty one, which means the
  // production host and no `sid`.
  ApiRequestSession session = request.session ? *request.session : ApiRequestSession();
  std::string path = request.path;
  // The URI below adds its own slash, so "//a/b?x=1" is cut to "a/b?x=1" here.
  path.erase(0, path.find_first_not_of('/'));
  size_t mark = path.find('?');

  QueryPairs query = mark == std::string::npos ? QueryPairs() : ParseQueryString(path, false);
  for (const auto& [key, value] : request.additionalQuery) AddOnce(query, key, value);
  bool logsIn = request.path.find(KinswayConstants::ApiRequests::AUTH_REQUEST) != std::string::npos;
  // A login goes without the old session's id, even if one is still set. For other requests in a
  // session, a path that already has a `sid` raises an error.
  if (!session.sessionId.empty() && !logsIn) AddOnce(query, "sid", session.sessionId);

  http::HttpRequest post{
      .method = "POST",
      .uri = http::Uri("https://" + BuildHost(session.isDev, session.sandbox) + "/" + path.substr(0, mark)),
      .isPrivate = true};
  post.uri.query = ToQueryString(query, true);
  if (!request.data.isNull())
    post.content = http::HttpContent{request.data.isText() ? request.data.AsText() : request.data.ToText()};
  return post;
}

QueryPairs HttpExtentions::ParseQueryString(std::string_view text, bool shouldDecode, char querySeparator,
                                            char paramsSeparator) {
  if (size_t mark = text.find(querySeparator); mark != std::string_view::npos) text.remove_prefix(mark + 1);
  QueryPairs pairs;
  if (text.empty()) return pairs;
  auto read = [&](const std::string& part) { return shouldDecode ? Tools::UrlDecode(part) : part; };
  for (const std::string& piece : Split(text, paramsSeparator)) {
    std::vector<std::string> parts = Split(piece, '=');
    // A piece without '=' becomes a key with an empty value.
    AddOnce(pairs, read(parts.at(0)), parts.size() == 2 ? read(parts[1]) : "");
  }
  return pairs;
}

std::string HttpExtentions::ToQueryString(const QueryPairs& pairs, bool uriEscape) {
  http::Pairs list;
  for (const auto& [key, value] : pairs) list.emplace_back(key, value);
  return http::HttpUtils::ToQueryString(list, uriEscape);
}

std::string HttpExtentions::ToQueryString(const Json& object, bool uriEscape) {
  QueryPairs pairs;
  // For example, {"a": true, "b": [1]} gives "a=1".
  for (const auto& [key, value] : object.members()) {
    if (value.isObject() || value.isArray()) continue;
    std::string text =
        value.kind() == JsonKind::boolean ? (value.AsBool() ? "1" : "0") : Tools::PlainText(value);
    if (!text.empty()) pairs.Set(key, std::move(text));
  }
  return ToQueryString(pairs, uriEscape);
}

int HttpExtentions::GetRandomUnusedPort() {
  try {
    return KinswayEngineUtils::GetPlatformIsWeb() ? 0 : LoopbackListener::FreePort();
  } catch (const Error&) {
    return 0;
  }
}

}  // namespace social_sdk
