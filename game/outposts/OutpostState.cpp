/*
 * Builds an outpost's state from its template, and later overwrites the gathered amounts with the
 * server's.
 */
#include "game/outposts/OutpostState.h"

#include <algorithm>

namespace outposts {

OutpostState::OutpostState(const OutpostTemplate& template_) : template_(template_), name(template_.name) {
  std::vector<Resources::Entry> entries;
  for (const auto& [resource, speed] : template_.resources) {
    // A resource name that isn't in the enum gets the default type.
    const ResourceType type = ParseEnum<ResourceType>(resource).value_or(ResourceType::defaultValue);
    entries.push_back({resource, {.type = type}});
    // Chosen before the sort, so the template's order decides.
    if (mainResource.empty() && type != ResourceType::hard) mainResource = resource;
  }
  // Stable, so resources of equal type keep the template's order.
  std::ranges::stable_sort(entries, std::greater(), [](const auto& entry) { return entry.value.type; });
  for (const auto& [resource, info] : entries) resources.Set(resource, info);
}

void OutpostState::RefreshResourcesAmounts(const OrderedMap<std::string, double>& amounts) {
  for (const auto& [resource, amount] : amounts) resources.At(resource).amount = amount;
}

}  // namespace outposts
