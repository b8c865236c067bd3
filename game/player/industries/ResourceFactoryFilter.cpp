/*
 * Turns the names listed under "type" into resource types and matches factories against them.
 */
#include "game/player/industries/ResourceFactoryFilter.h"

#include <algorithm>

#include "core/utils/StringExtensions.h"
#include "game/player/industries/IResourceFactory.h"

namespace player {

ResourceFactoryFilter::ResourceFactoryFilter(const Filters& rawFilter) {
  const std::vector<std::string>* types = rawFilter.Find("type");
  // Without the key, `resourceTypes` stays without a value and all factories match; a key with an
  // empty list matches none.
  if (!types) return;
  tags = *types;
  resourceTypes.emplace();
  for (const std::string& name : tags) resourceTypes->push_back(tryParseEnum<ResourceType>(name));
}

bool ResourceFactoryFilter::FitsSecondaryFilters(const IResourceFactory& factory) const {
  return !resourceTypes || std::ranges::count(*resourceTypes, factory.resourceType()) > 0;
}

}  // namespace player
