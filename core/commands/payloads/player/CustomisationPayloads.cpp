/*
 * Adds the commands that sync, buy and change the avatar's items to the caller's list.
 */
#include "core/commands/payloads/player/CustomisationPayloads.h"

#include "core/commands/CommandList.h"

namespace payloads {

void RegisterCustomisationPayloads(CommandList& list) {
  list.Add<RKSyncCustomisation>();
  list.Add<RKSyncPlayerAvatar>();
  list.Add<RKBuyCustomisationItems>();
  list.Add<RKUpdatePlayerAvatar>();
}

}  // namespace payloads
