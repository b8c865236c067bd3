/*
 * Sending a log is one coroutine: it builds the text, checks the length, searches for a domain if
 * none is known, posts the text and reads the reply. The uid and the version travel twice, in the
 * JSON header of the text and in the query of the address. The silent decorator wraps this path
 * and replaces a rejection by an empty result.
 */
#include "libs/logging/RovlogsManager.h"

#include <algorithm>

#include "libs/base/Json.h"
#include "libs/base/Text.h"
#include "libs/http/BrambleCheckDomainAvailability.h"
#include "libs/http/HttpStatusCode.h"
#include "libs/http/HttpUtils.h"
#include "libs/http/MakerHosts.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace logging {

namespace {

using Domains = http::BrambleCheckDomainAvailability;

// The log service refuses all control characters except line ends.
bool IsIllegal(char c) { return (uint8_t(c) < ' ' && c != '\n' && c != '\r') || c == 0x7F; }

// The case of the key is ignored, and if several keys match, such as "uid" and "UID", the last one
// wins. A null value counts as empty.
std::string UidOf(const LogEntry& entry) {
  std::string uid;
  for (const auto& [key, value] : entry.Parameters)
    if (EqualsIgnoreCase(key, "uid")) uid = value.value_or("");
  return uid;
}

SendRovlogsResult ReadReply(const http::HttpResponse& response) {
  if (!response.isSuccess())
    throw RovlogsSendException(
        Format("Got unexpected status from server: response.statusCode == {0} reason={1}",
               http::HttpStatusCode(response.statusCode), response.reasonPhrase));
  if (response.text().empty()) throw RovlogsSendException("Got no response content.");
  Json reply;
  try {
    reply = Json::Parse(response.text());
    // Stands inside the try block so that valid JSON of another shape, such as a list, is reported
    // just like unreadable text.
    reply.membersToChange();  // raises an error if the reply isn't a JSON object
  } catch (...) {
    throw RovlogsSendException("Cant parse server response: \"" + response.text() + "\"",
                               ErrorPtr::Current());
  }
  const std::string& status = reply["status"].AsText();
  if (status != "success")
    throw RovlogsSendException(
        Format("Got not successful status from server: status = \"{0}\", message = \"{1}\"", status,
               reply["message"].AsText()));
  const Json& id = reply["id"];
  // An id needn't be text: only a null id or an empty text is refused, and a number such as 42 is
  // returned as "42".
  if (id.isNull() || id.AsText("-").empty()) throw RovlogsSendException("Got no id on successful response");
  return {id.isText() ? id.AsText() : id.ToText()};
}

}  // namespace

RovlogsManager::RovlogsManager(RovlogsConfig config, std::shared_ptr<http::IHttpManager> httpManager)
    : _config(std::move(config)), _httpManager(std::move(httpManager)) {
  if (_config.ProjectName.empty()) throw ArgumentMissingError("projectName can not be null or empty!");
  if (_config.MaxLogSize == 0) throw ArgumentError("MaxLogSize must be greater than 0", "MaxLogSize");
}

std::string RovlogsManager::GetFrobiddenSymbols() {
  std::string symbols;
  // Codes from 128 up can be left out, since IsIllegal is false for them. The result has 31
  // characters: the 32 below the space without the two line ends, plus 0x7F. It begins with a zero
  // character, so don't treat it as a C string.
  for (int c = 0; c < 128; ++c)
    if (IsIllegal(char(c))) symbols += char(c);
  return symbols;
}

std::string RovlogsManager::TextOf(const LogEntry& entry) const {
  std::string text;
  JsonWriter header(text, 2);
  header.BeginObject();
  for (const auto& [key, value] : entry.Parameters) {
    header.Key(key);
    // A parameter without a value keeps its key in the header, with null.
    if (value)
      header.Text(*value);
    else
      header.Null();
  }
  if (!_config.Version.empty()) {
    header.Key("version");
    header.Text(_config.Version);
  }
  for (const auto& [name, version] : _config.PackageVersions) {
    header.Key(name);
    header.Text(version);
  }
  header.EndObject();

  text += "\n\n" + entry.Body;
  // Runs over header and body together, and before Send measures the text, so removed characters
  // don't count towards the limit.
  std::erase_if(text, IsIllegal);
  return text;
}

// `entry` is taken by value because it is read again after the first co_await, when a caller's
// object could be gone.
IBrambleTask<SendRovlogsResult> RovlogsManager::Send(LogEntry entry) {
  std::string text = TextOf(entry);
  if (text.size() > _config.MaxLogSize) {
    if (_config.ThrowWhenLogTooLong)
      throw LogTooLongException(
          Format("Log message exceeds maximum length of {0} bytes", _config.MaxLogSize));
    // The header comes first in the text, so the cut takes the end of the body before it touches
    // the header.
    text = CutUtf8(text, _config.MaxLogSize);
  }
  // Must come before the request is built, because its address goes through NormalizeHostDomain.
  if (Domains::ResultDomain().empty()) {
    IBrambleTask<std::string> search = Domains::Search();
    co_await search;
  }
  std::string_view endpoint =
      _config.useProductionEndpoint ? http::rovlogsEndpoint : http::rovlogsDevelopmentEndpoint;

  http::Pairs query{{"v", "2"},
                    {"project", _config.ProjectName},
                    {"type", entry.Type},
                    {"uid", UidOf(entry)},
                    {"version", _config.Version}};
  // Optional values are left out rather than sent empty. Without type, uid and version, only "v"
  // and "project" remain; the constructor guarantees that the project has a name.
  std::erase_if(query, [](const auto& pair) { return pair.second.empty(); });
  http::HttpRequest request{"POST", Domains::NormalizeHostDomain(http::Uri(endpoint))};
  http::HttpUtils::AddQuery(request.uri, query);
  request.content = http::HttpContent{std::move(text), "text/plain"};
  IBrambleTask<http::HttpResponse> answer = _httpManager->RegisterRequest(std::move(request));
  http::HttpResponse response = co_await answer;
  co_return ReadReply(response);
}

// Like SendCrash, sets no parameters, so these logs carry no uid.
IBrambleTask<SendRovlogsResult> SendException(IRovlogsManager& rovlogs, const Error& error) {
  return rovlogs.Send({"exception", error.Describe()});
}
IBrambleTask<SendRovlogsResult> SendCrash(IRovlogsManager& rovlogs, const Error& error) {
  return rovlogs.Send({"crash", error.Describe()});
}

IBrambleTask<SendRovlogsResult> RovlogsManagerSilentDecorator::Send(LogEntry entry) {
  // The error is discarded here without being logged. A caller that needs the reason must use the
  // wrapped manager directly.
  return _rovlogs->Send(std::move(entry)).Catch([](const ErrorPtr&) {
    return BrambleTasksUtilities::GetCompletedTask(SendRovlogsResult());
  });
}

}  // namespace logging
