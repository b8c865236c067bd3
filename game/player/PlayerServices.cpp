/*
 * Binds the player's interfaces to their classes in the container, with a small separate set for a
 * neighbour's shop, and lists the services that subscribe to commands. Registration and
 * subscription are two separate steps, so a new service that handles commands needs an entry in
 * both. StatFigures sits between the services and the statistics, which see only plain numbers
 * through two narrow interfaces.
 */
#include "game/player/PlayerServices.h"

#include "core/commands/SubscriberList.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/container/IIoC.h"
#include "core/statistics/IStatSources.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/player/PlayerManager.h"
#include "game/player/PlayerManagerMock.h"
#include "game/player/account/AppUpdateService.h"
#include "game/player/account/UserInfoService.h"
#include "game/player/industries/IndustriesService.h"
#include "game/player/markers/ABTestsPlayerService.h"
#include "game/player/markers/InspectModifiersService.h"
#include "game/player/markers/PlayerMarkerService.h"
#include "game/player/rating/RateService.h"
#include "game/player/requirements/FeatureManager.h"
#include "game/player/requirements/RequirementChecker.h"
#include "game/player/requirements/RequirementService.h"
#include "game/player/requirements/RequirementStateUpdateManger.h"
#include "game/player/resources/ResourceLimitService.h"
#include "game/player/resources/ResourceService.h"
#include "game/player/workers/WorkerService.h"

namespace player {

namespace {

// Gives the player's level and resources to the statistics.
class StatFigures final : public IStatPlayer, public IStatResources {
 public:
  // Keeps references only, so the three services must outlive this object.
  StatFigures(IPlayerManager& player, IResourceService& resources, IResourceLimitService& limits)
      : _player(player), _resources(resources), _limits(limits) {}

  // Each figure is read anew at the call, so nothing here can become stale. This needs a manager
  // that has a player: with PlayerManagerMock, GetPlayer throws.
  int32_t level() const override { return _player.GetPlayer().level(); }
  int32_t prestige() const override { return _player.GetPlayer().prestige(); }
  int64_t soft() const override { return _resources.GetResourceValue(ResourceType::soft); }
  int64_t hard() const override { return _resources.GetResourceValue(ResourceType::hard); }
  int64_t energy() const override { return _resources.GetResourceValue(ResourceType::energy); }
  // The limit has its own service, apart from the one that holds the amount of energy.
  int64_t energyLimit() const override { return _limits.GetResourceLimit(ResourceType::energy); }

 private:
  IPlayerManager& _player;
  IResourceService& _resources;
  IResourceLimitService& _limits;
};

}  // namespace

void PlayerServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<IPlayerManager, PlayerManager>();
  ioc.Register<IResourceService, ResourceService>();
  ioc.Register<IResourceLimitService, ResourceLimitService>();
  ioc.Register<IIndustriesService, IndustriesService>();
  ioc.Register<IWorkerService, WorkerService>();
  // One class serves both statistics interfaces. It has no state of its own, so both give
  // consistent figures whether or not they share one object.
  ioc.Register<IStatPlayer, StatFigures>();
  ioc.Register<IStatResources, StatFigures>();

  ioc.Register<IRequirementChecker, RequirementChecker>();
  ioc.Register<IRequirementService, RequirementService>();
  ioc.Register<IRequirementStateUpdateManger, RequirementStateUpdateManger>();
  ioc.Register<IFeatureManager, FeatureManager>();

  ioc.Register<IPlayerMarkerService, PlayerMarkerService>();
  ioc.Register<IABTestsPlayerService, ABTestsPlayerService>();
  ioc.Register<IInspectModifiersService, InspectModifiersService>();

  ioc.Register<IUserInfoService, UserInfoService>();
  ioc.Register<IRateService, RateService>();
  ioc.Register<IAppUpdateService, AppUpdateService>();
}

// Registers just two interfaces. The statistics are not among them, which matters because
// StatFigures would call GetPlayer on the mock.
void MockPlayerServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<IPlayerManager, PlayerManagerMock>();
  ioc.Register<IRequirementService, MockRequirementService>();
}

// An AtStart entry names the interface and the class, and the pair must match the one in
// RegisterServices; an OnDemand entry names the class alone. A service that is registered but not
// listed here, such as RateService, gets no subscription from this function.
void RegisterPlayerSubscribers(commands::SubscriberList& list) {
  list.AtStart<IPlayerManager, PlayerManager>();
  list.AtStart<IResourceService, ResourceService>();
  list.OnDemand<ResourceLimitService>();
  list.AtStart<IIndustriesService, IndustriesService>();
  list.AtStart<IWorkerService, WorkerService>();
  list.AtStart<IPlayerMarkerService, PlayerMarkerService>();
  list.AtStart<IInspectModifiersService, InspectModifiersService>();
  list.OnDemand<UserInfoService>();
  list.OnDemand<AppUpdateService>();
}

}  // namespace player
