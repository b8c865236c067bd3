/*
 * Makes the siege commands known to the command list, from syncing to battle results; requesting a
 * battle directly is registered for developers only.
 */
#include "core/commands/payloads/town/TownDefencePayloads.h"

#include "core/commands/CommandList.h"

namespace payloads {

void RegisterTownDefencePayloads(CommandList& list) {
  list.Add<RKSyncTownDefenceCommand>();
  list.Add<RKRequestSyncTownDefenceCommand>();
  list.Add<RKStartTownBattle>();
  list.Add<RKStartAutoBattleTownBattle>();
  list.Add<RKFinishTownBattle>();
  list.Add<RKCancelTownDefenceDebuff>();
  list.Add<RKTownDefenceRemoveResultNode>();

  list.AddForDevelopers<RK_DEV_RequestTownBattle>();
}

}  // namespace payloads
