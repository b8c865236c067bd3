/*
 * Keeps the last statistics that the server sent, and extends the playing time from them by the
 * program's own clock.
 */
#include "core/commands/session/GlobalParametersService.h"

#include "core/commands/Handlers.h"
#include "libs/base/Clock.h"

namespace commands {

void GlobalParametersService::BindHandlers(Handlers& on) {
  on(&GlobalParametersService::SyncGlobalParameters);
}

void GlobalParametersService::SyncGlobalParameters(const RKGlobalParametersSyncCommand& command) {
  _parameters = command;
  _receivedTime = int64_t(TheClock().unscaledTime());
}

int64_t GlobalParametersService::PlayedTotal() const {
  // With a played_total of 5000 received at second 20, the result at second 80 is 5000 + 80 - 20 =
  // 5060.
  return _parameters.played_total + int64_t(TheClock().unscaledTime()) - _receivedTime;
}

}  // namespace commands
