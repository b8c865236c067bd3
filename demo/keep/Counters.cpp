/*
 * Copies the counters of the counter service into one sync message, which joins the report even
 * when it is empty.
 */
#include "core/commands/payloads/EconomyPayloads.h"
#include "demo/keep/Report.h"
#include "game/economy/ICounterService.h"

namespace keep {

void ReportCounters(Report& report) {
  RKCountersSyncCommand sync;
  for (const auto& [name, value] : report.Get<economy::ICounterService>().counters())
    sync.counters.Set(name, value);
  report.Add(sync);
}

}  // namespace keep
