/*
 * Finds out whether the client is too old and then demands an update. There are two ways in: the
 * login result, whose minimum version is compared here, and a command from the game server, which
 * is obeyed without a comparison. Both end in UpdateRequired, which logs, shows the window and
 * shoots the event; the event's flag is true only for the game server's command.
 */
#include "game/player/account/AppUpdateService.h"

#include "core/commands/Handlers.h"
#include "core/commands/session/SessionCommands.h"
#include "core/container/LazyInjection.h"
#include "core/login/KinswayLoginResult.h"
#include "core/settings/ISettings.h"
#include "core/start/ISplashScreenHelper.h"
#include "game/payments/IStoreManager.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace player {

namespace {

std::optional<std::vector<int32_t>> ParseVersion(const std::string& text) {
  std::vector<int32_t> numbers;
  for (const std::string& part : Split(text, '.')) {
    std::optional<int32_t> number = ParseNumber<int32_t>(part);
    if (!number || *number < 0) return std::nullopt;
    numbers.push_back(*number);
  }
  // "7" and "1.2.3.4.5" are both refused, as they have one and five numbers.
  if (numbers.size() < 2 || numbers.size() > 4) return std::nullopt;
  return numbers;
}

}  // namespace

void AppUpdateService::BindHandlers(Handlers& on) { on(&AppUpdateService::OnUpdateRequiredFromGameServer); }

bool AppUpdateService::IsNeedToUpdateClient(const std::string& current, const std::string& minimum) {
  auto own = ParseVersion(current), needed = ParseVersion(minimum);
  // Vectors compare number by number, so 1.9 is older than 1.10 because 9 < 10; a comparison of
  // the texts would say the opposite.
  if (own && needed) return *own < *needed;
  CustomLog::LogError(Format("error parse version: not two to four numbers - version: {0} min version: {1}",
                             current, minimum));
  return true;
}

bool AppUpdateService::CheckForAppUpdate(const KinswayLoginResult& loginResult) {
  // Other builds skip only this check; the game server's command still reaches them.
  if (!_settings.localServerSettings().isProdBuild()) return false;
  std::string minimum = loginResult.data ? loginResult.data->client_min_version : "";
  if (!IsNeedToUpdateClient(_settings.clientVersion(), minimum)) return false;
  UpdateRequired(minimum, false);
  return true;
}

void AppUpdateService::OnUpdateRequiredFromGameServer(const RKAppUpdateCommand& command) {
  UpdateRequired(command.required_version, true);
}

void AppUpdateService::UpdateRequired(const std::string& minimum, bool needDisconnect) {
  CustomLog::LogError(
      Format("Client is outdated:: version: {0} min version: {1}", _settings.clientVersion(), minimum));
  _splash.ShowForceUpdateWindow([] {
    // The store is looked up when the callback runs, not when the window opens, and nothing
    // happens if there is none.
    if (LazyInjection<payments::IStoreManager> store; store) store->OpenSelfStorePage();
  });
  onVersionCheckFailed.Shoot(needDisconnect);
}

}  // namespace player
