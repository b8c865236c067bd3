/*
 * Copies the counters by name into one command, which is added even if there are none.
 */
#include "core/commands/payloads/EconomyPayloads.h"
#include "demo/saving/PlayerStateReport.h"
#include "game/economy/ICounterService.h"

namespace saving {

void ReportCounters(PlayerStateReport& report) {
  RKCountersSyncCommand sync;
  for (const auto& [name, value] : report.Get<economy::ICounterService>().counters())
    sync.counters.Set(name, value);
  report.Add(sync);
}

}  // namespace saving
