#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "game/player/industries/IResourceFactory.h"

namespace player {

// The town's factories. They come with the first sync that names them and stay for as long as the service.
class IIndustriesService {
 public:
  virtual ~IIndustriesService() = default;

  // Null when there is none. By resource: the first that makes it.
  virtual IResourceFactory* GetFactory(std::string_view factoryId) const = 0;
  virtual IResourceFactory* GetFactory(ResourceType resource) const = 0;
  // Without a predicate: all.
  virtual std::vector<IResourceFactory*> GetFactories(
      const std::function<bool(const IResourceFactory&)>& predicate = {}) const = 0;

  // Empty when it has none.
  virtual std::string GetFactoryBuilding(std::string_view factory) const = 0;
  // All that the data puts into a building, by the level that they need; those of them that work now; and
  // what these make.
  virtual std::vector<std::string> GetBuildingFactories(std::string_view building) const = 0;
  virtual std::vector<std::string> GetBuildingWorkingFactories(std::string_view building) const = 0;
  virtual std::vector<ResourceType> GetBuildingResources(std::string_view building) const = 0;
  // 0 when it asks for none.
  virtual int32_t GetRequirementBuildingLevel(std::string_view factoryId) const = 0;
};

}  // namespace player
