/*
 * Registers the commands for resources, industries, workers, counters and retargeting rewards, and
 * turns some of them into text. The ToString functions of the two sync commands call those of
 * their entries.
 */
#include "core/commands/payloads/EconomyPayloads.h"

#include "core/commands/CommandList.h"
#include "libs/base/Text.h"

namespace payloads {

void RegisterEconomyPayloads(CommandList& list) {
  list.Add<RKGameSyncResourcesCommand>();
  list.Add<RKGameGetSyncResourcesCommand>();
  list.Add<RKGameResourcesChangeCommand>();
  list.Add<RKRefillResourcesCommand>();
  list.Add<RKGameSyncIndustriesCommand>();
  list.Add<RKGameGetSyncIndustriesCommand>();
  list.Add<RKGameSyncWorkersCommand>();
  list.Add<RKCountersSyncCommand>();
  list.Add<RKSyncRetargetingRewards>();
  list.Add<RKCollectRetargetingRewardCommand>();

  // These four change the player's state for testing, so they are kept apart from the ordinary
  // commands.
  list.AddForDevelopers<RkGameDevChangeResourceCommand>();
  list.AddForDevelopers<RK_Dev_AddWorkerExp>();
  list.AddForDevelopers<RK_DEV_ChangeCounterCommand>();
  list.AddForDevelopers<RK_Dev_ProccessRewards>();
}

// The resource appears by its name, not its number.
std::string IndustriesData::ToString() const {
  return Format("id: {0}   resource: {1}   level: {2}   spawn: {3}", id, NameOf(resource), level, spawn);
}

std::string RKGameSyncIndustriesCommand::ToString() const {
  std::string text = "==========\nRKGameSyncIndustries: ";
  // Each entry begins with its own line break, so an empty map leaves just the heading and the
  // closing line.
  for (const auto& [key, industry] : industries) text += Format("\n [{0}, {1}]", key, industry.ToString());
  return text + "\n==========";
}

// For example "smith exp:120 level:3".
std::string RKWorkerData::ToString() const { return Format("{0} exp:{1} level:{2}", ident, exp, level); }

std::string RKGameSyncWorkersCommand::ToString() const {
  std::string text;
  // The text begins with a line break, or is empty if there are no workers.
  for (const auto& [key, worker] : data) text += Format("\n[{0}, {1}]", key, worker.ToString());
  return text;
}

}  // namespace payloads
