/*
 * Logs in with the device id alone and keeps what the account service says about the player.
 * Connect sends the request, and Read turns the answer into the result, the project data in the
 * settings and the fields behind the getters. An HTTP error becomes a failed result, while an
 * exception leaves through the task.
 */
#include "core/login/GuestLogin.h"

#include "core/logging/RovlogHelper.h"
#include "core/settings/ISettings.h"
#include "engine/device/Device.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {

// Gives 0 if the id is empty or isn't a number.
int64_t GuestLogin::userId() const { return ParseNumber<int64_t>(_userId).value_or(0); }

IBrambleTask<KinswayLoginResult> GuestLogin::Connect(uint32_t, CancellationToken cancellationToken) {
  // Until Read succeeds, the session counts as closed, even if an earlier login had opened one.
  _sessionId = 0;
  RovlogHelper::AddConnectionStep("kinsway_auth_start");
  Json player = Json::Object{{"device_id", engine::TheDevice().deviceId}, {"provider", int64_t(provider())}};
  // The body holds the device id, which is enough to log in as this guest, hence `isPrivate`.
  http::HttpRequest request{
      .method = "POST",
      .uri = http::Uri("https://" + _settings.localServerSettings().accountHost + "/v3/auth"),
      .content = http::HttpContent{player.ToText(), "text/plain"},
      .isPrivate = true};
  http::HttpResponse answer = co_await _http.RegisterRequest(std::move(request), cancellationToken);
  if (!answer.isSuccess())
    co_return KinswayLoginResult::FromFail(
        Format("The account service answers {0} {1}", answer.statusCode, answer.reasonPhrase));
  co_return Read(Json::Parse(answer.text()));
}

KinswayLoginResult GuestLogin::Read(const Json& serverData) {
  KinswayLoginResult result{.isSuccess = true,
                            .authString = serverData["social"]["auth"]["request_auth"].AsText(),
                            .data = FromJson<QuorlithVexaProjectData>(serverData["project"])};
  _settings.AddProjectData(*result.data);
  _sessionId = result.data->usuid;
  _regDate = result.data->regdate;
  _userId = serverData["social"]["user"]["id"].AsText();
  _serverInstance = serverData["instname"].AsText();
  // Null if the login named no game server; the step then shows an empty host.
  const QuorlithBackEndData* game = result.data->game();
  RovlogHelper::AddConnectionStep("kinsway_auth_success", "game_host:" + (game ? game->host : ""));
  CustomLog::Log("Logged in as " + _userId);
  return result;
}

}  // namespace core
