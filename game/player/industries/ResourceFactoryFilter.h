#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/PriceContainer.h"

namespace player {

class IResourceFactory;

// Selects the factories that make one of the resources listed in `rawFilter["type"]`.
struct ResourceFactoryFilter {
  ResourceFactoryFilter() = default;
  explicit ResourceFactoryFilter(const Filters& rawFilter);

  std::vector<std::string> tags;
  std::optional<std::vector<ResourceType>> resourceTypes;  // without a value, all match

  bool FitsAllFilters(const IResourceFactory& factory) const { return FitsSecondaryFilters(factory); }
  bool FitsSecondaryFilters(const IResourceFactory& factory) const;
  bool HasSecondaryFilters() const { return true; }
};

}  // namespace player
