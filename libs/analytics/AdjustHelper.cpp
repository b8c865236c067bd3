/*
 * Asks a web service which campaign an install referrer belongs to. BodyOf writes the JSON
 * request, and ReadName either extracts the name from the answer or raises a FormatError with the
 * reason. The public function logs that error and returns no name, so a bad answer doesn't reach
 * the caller as an exception.
 */
#include "libs/analytics/AdjustHelper.h"

#include "libs/base/Console.h"
#include "libs/base/Json.h"
#include "libs/base/Text.h"
#include "libs/http/BrambleHttpConnection.h"
#include "libs/http/EngineHttpConnection.h"
#include "libs/http/HttpStatusCode.h"
#include "libs/http/MakerHosts.h"

namespace analytics {

namespace {

std::string BodyOf(int32_t projectId, const std::string& installReferrer,
                   const std::optional<std::string>& clientType) {
  Json body;
  body.Member("project") = projectId;
  body.Member("platform") = 8;
  body.Member("install_referrer") = installReferrer;
  // Without a client type the member is left out altogether, not sent as null.
  if (clientType) body.Member("client_type") = *clientType;
  return body.ToText(2);
}

// The campaign's name. If the answer contains none, raises an error with the reason.
std::string ReadName(const http::HttpResponse& response) {
  if (!response.isSuccess())
    throw FormatError(Format("Request is unsuccessful:\nreason: {0}\nstatus_code: {1}", response.reasonPhrase,
                             http::HttpStatusCode(response.statusCode)));
  if (response.text().empty()) throw FormatError("Request is unsuccessful: response is missing body");
  Json json;
  try {
    json = Json::Parse(response.text());
    json.membersToChange();  // fails if it's no object
  } catch (const Error& error) {
    // Parse errors are turned into a FormatError because the caller catches only that type.
    throw FormatError("Request is unsuccessful: response JSON can't be read\n" + error.Describe());
  }
  // Tested before "decode", so an answer that has both counts as a failure.
  if (json.members().Contains("error"))
    throw FormatError("Request is unsuccessful, server responded with error:\n" + json.ToText());
  if (!json.members().Contains("decode"))
    throw FormatError(
        "Unexpected error: received correct json, but it doesn't contain 'decode' or 'error' property; json "
        "received:\n" +
        json.ToText());
  const Json& name = json["decode"];
  // A value that isn't text is returned as its JSON text, so an object under "decode" still yields
  // a string.
  return name.isText() ? name.AsText() : name.ToText();
}

}  // namespace

IBrambleTask<std::optional<std::string>> GetCampaignGroupNameByInstallReferrer(
    bool isDev, std::string installReferrer, int32_t projectId, std::optional<std::string> clientType,
    std::shared_ptr<http::IHttpManager> httpManager, CancellationToken token) {
  // An empty referrer raises an exception at the caller, unlike a bad answer, which gives nullopt.
  if (installReferrer.empty()) throw ArgumentMissingError("installReferrer");
  if (!httpManager) httpManager = std::make_shared<http::EngineHttpConnectionWithLogging>();
  // Whatever manager is in use by now, the default one included, is wrapped unless it already is a
  // BrambleHttpConnection.
  if (!std::dynamic_pointer_cast<http::BrambleHttpConnection>(httpManager))
    httpManager = std::make_shared<http::BrambleHttpConnection>(httpManager);

  http::HttpRequest request{"POST",
                            http::Uri(isDev ? http::referrerDevelopmentEndpoint : http::referrerEndpoint)};
  request.content = http::HttpContent{BodyOf(projectId, installReferrer, clientType)};
  IBrambleTask<http::HttpResponse> answer = httpManager->RegisterRequest(std::move(request), token);
  // Awaited outside the `try`, so an error raised by the request itself, or a cancellation, goes
  // on to the caller. Only what ReadName rejects is logged and becomes nullopt.
  http::HttpResponse response = co_await answer;

  try {
    co_return ReadName(response);
  } catch (const FormatError& error) {
    TheConsole().Write(ConsoleKind::error, error.message());
  }
  co_return std::nullopt;
}

}  // namespace analytics
