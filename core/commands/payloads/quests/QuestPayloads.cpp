/*
 * Adds the quest commands to the caller's list, from syncing and activating quests to deals,
 * completion, rewards and cooldowns, with the developer commands going through AddForDevelopers,
 * and describes a quest as text.
 */
#include "core/commands/payloads/quests/QuestPayloads.h"

#include "core/commands/CommandList.h"
#include "libs/base/Text.h"

namespace payloads {

void RegisterQuestPayloads(CommandList& list) {
  list.Add<RKGameSyncQuestCommand>();
  list.Add<RKGameSyncCompletedQuestCommand>();
  list.Add<RKGameSyncQuestsOnCooldown>();
  list.Add<RKGameQuestOnCooldown>();
  list.Add<RKGameActivateQuest>();
  list.Add<RKGameQuestCompleted>();
  list.Add<RKGameRemoveQuests>();
  list.Add<RKGameQuestUpdateObjectivePassDayCheck>();
  list.Add<RKGameQuestSetToStash>();
  list.Add<RKGameQuestDeal>();
  list.Add<RKGameQuestComplete>();
  list.Add<RKGameQuestClaimRewards>();
  list.Add<RKGameQuestCancel>();
  list.Add<RKGameQuestCheckObjectives>();
  list.Add<RKGameQuestCheckCooldownCommand>();
  list.Add<RKGameGetSyncQuestCommand>();
  list.Add<RKGameTrySpawnQuestCustomerCommand>();

  list.AddForDevelopers<RKDevQuestComplete>();
  list.AddForDevelopers<RK_Dev_SpawnQuestCommand>();
  list.AddForDevelopers<RKGameDevCleanCustomers>();
  list.AddForDevelopers<RK_Dev_SkipTutorialCommand>();
}

// Gives one line of text with just these four values, so a quest can't be rebuilt from it. The
// type appears by name and the stash as JSON.
std::string QuestData::ToString() const {
  return Format("id: {0}   scenario_id: {1}   type: {2}   stash: {3}", ident, scenario_id, NameOf(type),
                ToJson(stash));
}

}  // namespace payloads
