/*
 * Holds the client's action counters: a sync command from the server replaces the whole set, and
 * AddCounter raises single ones in between. UpdateCounters is raised only for a sync, so a local
 * increase is silent.
 */
#include "game/economy/CounterService.h"

#include <cstdlib>

#include "core/commands/Handlers.h"
#include "core/commands/payloads/EconomyPayloads.h"
#include "libs/base/Numbers.h"

namespace economy {

void CounterService::BindHandlers(Handlers& on) { on(&CounterService::OnSync); }

void CounterService::OnSync(const RKCountersSyncCommand& command) {
  // Without this, names absent from the command would keep their old values. The event follows the
  // loop so that listeners read the complete set.
  _counters.Clear();
  for (const auto& [name, value] : command.counters) _counters.Set(name, value);
  UpdateCounters.Raise();
}

int64_t CounterService::GetCounter(std::string_view name) const {
  const int64_t* counter = _counters.Find(name);
  return counter ? *counter : 0;
}

void CounterService::AddCounter(std::string_view name, int64_t value) {
  int64_t& counter = _counters[name];
  counter = AddSaturating(counter, std::abs(value));
}

}  // namespace economy
