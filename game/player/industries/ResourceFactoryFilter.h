#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/PriceContainer.h"

namespace player {

class IResourceFactory;

// Selects resources, and the factories that make them, by the filter "type".
struct ResourceFactoryFilter {
  ResourceFactoryFilter() = default;
  explicit ResourceFactoryFilter(const Filters& rawFilter);

  std::vector<std::string> tags;
  std::optional<std::vector<ResourceType>> resourceTypes;  // unset: all match

  bool FitsAllFilters(const IResourceFactory& factory) const { return FitsSecondaryFilters(factory); }
  bool FitsSecondaryFilters(const IResourceFactory& factory) const;
  bool HasSecondaryFilters() const { return true; }
};

}  // namespace player
