#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "game/player/industries/IResourceFactory.h"

namespace player {

// The town's factories, which produce resources. An IResourceFactory is created when the server first sends
// it, and lives as long as this service.
class IIndustriesService {
 public:
  virtual ~IIndustriesService() = default;

  // Null if there is no such factory.
  virtual IResourceFactory* GetFactory(std::string_view factoryId) const = 0;
  virtual IResourceFactory* GetFactory(ResourceType resource) const = 0;  // the first that makes it, or null
  // Without a predicate, returns all factories.
  virtual std::vector<IResourceFactory*> GetFactories(
      const std::function<bool(const IResourceFactory&)>& predicate = {}) const = 0;

  // The ident of the factory's building, or empty if it has none.
  virtual std::string GetFactoryBuilding(std::string_view factory) const = 0;
  // Returns all factories that belong to the building, sorted by the building level that they need.
  virtual std::vector<std::string> GetBuildingFactories(std::string_view building) const = 0;
  virtual std::vector<std::string> GetBuildingWorkingFactories(std::string_view building) const = 0;
  // Returns what the working factories of the building produce.
  virtual std::vector<ResourceType> GetBuildingResources(std::string_view building) const = 0;
  // The building level that the factory needs, or 0.
  virtual int32_t GetRequirementBuildingLevel(std::string_view factoryId) const = 0;
};

}  // namespace player
