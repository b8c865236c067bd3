/*
 * Makes the outpost commands known to the command list; skipping an hour is registered for
 * developers only.
 */
#include "core/commands/payloads/town/OutpostPayloads.h"

#include "core/commands/CommandList.h"

namespace payloads {

void RegisterOutpostPayloads(CommandList& list) {
  list.Add<RKOutpostsSync>();
  list.Add<RKOutpostResRecalc>();
  list.Add<RKOutpostClose>();
  list.Add<RKOutpostChangeWorking>();
  list.Add<RKClaimOutpostResources>();
  list.Add<RKOutpostChangeBlockCounter>();

  list.AddForDevelopers<RK_Dev_OutpostSkipHour>();
}

}  // namespace payloads
