/*
 * Registers the messages of the bounty board with the command list. None of them needs a parsing
 * step, so each is added by its type alone.
 */
#include "core/commands/payloads/social/BountyBoardPayloads.h"

#include "core/commands/CommandList.h"

namespace payloads {

void RegisterBountyBoardPayloads(CommandList& list) {
  list.Add<RKGetBountyBoardCommand>();
  list.Add<RKSyncBountyBoardCommand>();
  list.Add<RKAcceptBountyTaskCommand>();
  list.Add<RKUpdateBountyBoardTaskCommand>();
  list.Add<RKSyncBountyBoardMilestoneCommand>();
  list.Add<RKClaimMilestoneRewards>();
  list.Add<RKMilestoneRewardsClaimed>();

  // Developer commands are added through their own call.
  list.AddForDevelopers<RK_DEV_BountyBoardQuestsComplete>();
  list.AddForDevelopers<RK_DEV_RebuildBountyBoard>();
}

}  // namespace payloads
