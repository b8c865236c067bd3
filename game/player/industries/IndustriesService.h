/*
 * Owns the town's factories and answers questions about them and their buildings. Commands from
 * the server create and change the factories through OnSync, and the tick manager drives their
 * progress through TickTack. The queries are const and read what the last sync left, so before the
 * first one they find no factories.
 */
#pragma once

#include <memory>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/loop/ITickTackManager.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/industries/ResourceFactory.h"

namespace data {
class IIndustryLibrary;
}
namespace payloads {
struct RKGameSyncIndustriesCommand;
}

namespace player {

class IndustriesService final : public IIndustriesService,
                                public BaseRKCommandSubscriber,
                                public ITicktackable {
 public:
  IndustriesService(IIndustryLibrary& library, IResourceService& resources, IResourceLimitService& limits,
                    IRequirementService& requirements, IServerTimeModel& time,
                    IRKCommandDispatcher& dispatcher, ITickTackManager& ticks);
  static void BindHandlers(Handlers& on);

  // The service keeps ownership of the factory, so callers must not delete the pointer.
  IResourceFactory* GetFactory(std::string_view factoryId) const override;
  IResourceFactory* GetFactory(ResourceType resource) const override;
  std::vector<IResourceFactory*> GetFactories(
      const std::function<bool(const IResourceFactory&)>& predicate = {}) const override;

  std::string GetFactoryBuilding(std::string_view factory) const override;
  std::vector<std::string> GetBuildingFactories(std::string_view building) const override;
  std::vector<std::string> GetBuildingWorkingFactories(std::string_view building) const override;
  std::vector<ResourceType> GetBuildingResources(std::string_view building) const override;
  int32_t GetRequirementBuildingLevel(std::string_view factoryId) const override;

  void TickTack() override;
  std::string ToString() const;

 private:
  void OnSync(const RKGameSyncIndustriesCommand& command);
  void FindBuildings();

  IIndustryLibrary& _library;
  // Handed to each ResourceFactory when it is created.
  ResourceFactory::Services _services;
  // The unique_ptr keeps a factory at the same address when the map grows, which the raw pointers
  // given to callers rely on.
  OrderedMap<std::string, std::unique_ptr<ResourceFactory>> _factories;
  OrderedMap<std::string, std::string> _buildings;  // each factory's building
  // The server time of the last tick after a complete sync; a tick with the same time is skipped.
  double _lastTickTime = 0;
};

}  // namespace player
