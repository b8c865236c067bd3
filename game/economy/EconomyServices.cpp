/*
 * Binds the economy's interfaces to their implementations in the container, and lists which of the
 * classes receive commands. A class that handles commands needs both entries: CounterService,
 * RewardTaskService and SpecialRewardsManager appear in each function.
 */
#include "game/economy/EconomyServices.h"

#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "game/economy/CounterService.h"
#include "game/economy/NotEnoughResourceService.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/economy/prices/PriceService.h"
#include "game/economy/prices/RefillService.h"
#include "game/economy/prices/ResourceExchangeManager.h"
#include "game/economy/rewards/RewardService.h"
#include "game/economy/rewards/RewardTaskService.h"
#include "game/economy/rewards/SpecialRewardsManager.h"

namespace economy {

void EconomyServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<ICounterService, CounterService>();
  ioc.Register<INotEnoughResourceService, NotEnoughResourceService>();

  ioc.Register<IPriceService, PriceService>();
  // Bound to itself, as it has no separate interface; users request the class directly.
  ioc.Register<PendingPurchases, PendingPurchases>();
  ioc.Register<IResourceExchangeManager, ResourceExchangeManager>();
  ioc.Register<IRefillService, RefillService>();

  ioc.Register<IRewardService, RewardService>();
  ioc.Register<IRewardTaskService, RewardTaskService>();
  ioc.Register<ISpecialRewardsManager, SpecialRewardsManager>();
}

void RegisterEconomySubscribers(commands::SubscriberList& list) {
  // The counters get their server values from a command instead of requesting them, and this is
  // the one entry made with AtStart.
  list.AtStart<ICounterService, CounterService>();
  list.OnDemand<RewardTaskService>();
  list.OnDemand<SpecialRewardsManager>();
}

}  // namespace economy
