#include "core/commands/payloads/EconomyPayloads.h"

#include "core/commands/CommandList.h"

namespace payloads {

void ListEconomyPayloads(CommandList& list) {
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

  list.AddForDevelopers<RkGameDevChangeResourceCommand>();
  list.AddForDevelopers<RK_Dev_AddWorkerExp>();
  list.AddForDevelopers<RK_DEV_ChangeCounterCommand>();
  list.AddForDevelopers<RK_Dev_ProccessRewards>();
}

}  // namespace payloads
