/*
 * Binds the two reward interfaces to their managers and enters the same managers in the list of
 * command subscribers.
 */
#include "game/rewards/RewardProgrammeServices.h"

#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "game/rewards/BattlePassManager.h"
#include "game/rewards/DailyBonusManager.h"

namespace rewards {

void RewardProgrammeServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<IBattlePassManager, BattlePassManager>();
  ioc.Register<IDailyBonusManager, DailyBonusManager>();
}

void RegisterRewardProgrammeSubscribers(commands::SubscriberList& list) {
  // The pairs must match those in RegisterServices, so change both together.
  list.AtStart<IBattlePassManager, BattlePassManager>();
  list.AtStart<IDailyBonusManager, DailyBonusManager>();
}

}  // namespace rewards
