/*
 * Adds the commands for the player's state, markers and talent bonuses to the caller's list, with
 * the two developer commands going through AddForDevelopers instead.
 */
#include "core/commands/payloads/player/PlayerPayloads.h"

#include "core/commands/CommandList.h"

namespace payloads {

void RegisterPlayerPayloads(CommandList& list) {
  list.Add<RKSyncPlayerCommand>();
  list.Add<RKPlayerMarkersSyncCommand>();
  list.Add<RKPlayerMarkerAdd>();
  list.Add<RKPlayerMarkerRemove>();
  list.Add<RKPlayerMarkerRemoveGroup>();
  list.Add<RKSyncInspectModifiersCommand>();

  list.AddForDevelopers<RK_Dev_AddPlayerExpCommand>();
  list.AddForDevelopers<RKDevProduceActions>();
}

}  // namespace payloads
