/*
 * Adds the commands for craft slots, blueprints and talent trees to a CommandList. None of them
 * brings a parser of its own, so their declared fields are all that is read.
 */
#include "core/commands/payloads/shop/CraftPayloads.h"

#include "core/commands/CommandList.h"

namespace payloads {

void RegisterCraftPayloads(CommandList& list) {
  list.Add<RKSyncCraftSlotsCommand>();
  list.Add<RKBuyCraftSlotCommand>();
  list.Add<RKRegisterCraftCommand>();
  list.Add<RKCraftCompleteCommand>();
  list.Add<RKSpeedUpCraftCommand>();
  list.Add<RKCraftUpgradeCommand>();
  list.Add<RKClaimCraftCommand>();
  list.Add<RKQuickCraftCommand>();
  list.Add<RKBlueprintSyncCommand>();
  list.Add<RKOpenBlueprintCommand>();
  list.Add<RKUpgradeBlueprintCommand>();
  list.Add<RKGameBlueprintFavoriteToggleCommand>();
  list.Add<RKSkillTreesSyncCommand>();
  list.Add<RKSkillTreeLevelUp>();

  // Added through a separate call, apart from the commands of normal play.
  list.AddForDevelopers<RKDevResetSkillTreeCommand>();
}

}  // namespace payloads
