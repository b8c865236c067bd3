/*
 * Reports the player's resources, factories and workers, each in a command of its own.
 * ReportEconomy is the entry: it first checks that no trade is half done and only then calls the
 * three helpers. They share nothing but the report, though the factories also name paths in the
 * resources' command.
 */
#include "core/commands/payloads/EconomyPayloads.h"
#include "demo/saving/PlayerStateReport.h"
#include "game/customers/ICustomerManager.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/resources/IResourceService.h"
#include "game/player/workers/IWorkerService.h"
#include "game/player/workers/Worker.h"
#include "game/town/ITownBuildingsService.h"
#include "libs/base/Text.h"

namespace saving {

namespace {

void ReportResources(PlayerStateReport& report) {
  RKGameSyncResourcesCommand sync;
  // The resources are optional in the command, so they have to be created before they can be
  // filled.
  auto& resources = sync.resources.emplace();
  for (const player::Resource* resource : report.Get<player::IResourceService>().resources())
    if (resource->type() != ResourceType::defaultValue)
      resources.Set(resource->type(), {.type = resource->type(), .value = resource->value()});
  report.Add(sync);
}

void ReportFactories(PlayerStateReport& report) {
  RKGameSyncIndustriesCommand sync;
  for (const player::IResourceFactory* factory : report.Get<player::IIndustriesService>().GetFactories()) {
    // While a factory produces nothing, its spawnTime changes in every frame, which isn't worth a report.
    double spawn = factory->IsProductionAvailable() ? factory->spawnTime() : 0;
    sync.industries.Set(factory->Ident(), {.spawn = spawn,
                                           .resource = factory->resourceType(),
                                           .level = factory->Level(),
                                           .id = factory->Ident()});
    // Both values can rise while the player does nothing: the factory's spawn time and the amount
    // of the resource that it produces. The paths must match the keys used in the commands, which
    // are the factory's ident and the resource's type.
    report.MayGrow<RKGameSyncIndustriesCommand>(Format("industries/{0}/spawn", factory->Ident()));
    report.MayGrow<RKGameSyncResourcesCommand>(Format("resources/{0}/value", factory->resourceType()));
  }
  report.Add(sync);
}

void ReportWorkers(PlayerStateReport& report) {
  RKGameSyncWorkersCommand sync;
  for (const player::Worker* worker : report.Get<player::IWorkerService>().GetWorkers())
    sync.data.Set(worker->ident(),
                  {.ident = worker->ident(), .exp = worker->experience(), .level = worker->level()});
  report.Add(sync);
}

}  // namespace

// One unfinished matter of the four is enough to postpone. The check has to stay ahead of the
// helpers, because each of them adds its command at once.
void ReportEconomy(PlayerStateReport& report) {
  // Nothing is reported while a purchase, a sale, an investment or a reward is unfinished. Otherwise the
  // saved shop could contain the payment but not the goods, for example.
  if (report.Get<economy::PendingPurchases>().isAnyUnderWay() ||
      report.Get<customers::ICustomerManager>().hasOpenDeals() ||
      report.Get<town::ITownBuildingsService>().hasOpenInvestments() ||
      report.Get<economy::IRewardTaskService>().hasPendingRewards())
    return report.Postpone();
  ReportResources(report);
  ReportFactories(report);
  ReportWorkers(report);
}

}  // namespace saving
