#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "game/player/industries/IResourceFactory.h"

namespace player {

// The town's factories. A factory is created by the first sync that contains it, and lives as long as the
// service.
class IIndustriesService {
 public:
  virtual ~IIndustriesService() = default;

  // Null if there is no such factory.
  virtual IResourceFactory* GetFactory(std::string_view factoryId) const = 0;
  virtual IResourceFactory* GetFactory(ResourceType resource) const = 0;  // the resource's first factory
  // Without a predicate, returns all factories.
  virtual std::vector<IResourceFactory*> GetFactories(
      const std::function<bool(const IResourceFactory&)>& predicate = {}) const = 0;

  // Empty if the factory has no building.
  virtual std::string GetFactoryBuilding(std::string_view factory) const = 0;
  // The factories that the data puts into a building, in the order of the levels that they need.
  virtual std::vector<std::string> GetBuildingFactories(std::string_view building) const = 0;
  virtual std::vector<std::string> GetBuildingWorkingFactories(std::string_view building) const = 0;
  // What the working factories of the building make.
  virtual std::vector<ResourceType> GetBuildingResources(std::string_view building) const = 0;
  // 0 if the factory needs no building level.
  virtual int32_t GetRequirementBuildingLevel(std::string_view factoryId) const = 0;
};

}  // namespace player
