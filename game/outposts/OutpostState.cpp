#include "game/outposts/OutpostState.h"

namespace outposts {

OutpostState::OutpostState(const OutpostTemplate& template_) : template_(template_), name(template_.name) {
  for (const auto& [resource, speed] : template_.resources) {
    const ResourceType type = ParseEnum<ResourceType>(resource).value_or(ResourceType::defaultValue);
    resources.Set(resource, {.type = type});
    if (mainResource.empty() && type != ResourceType::hard) mainResource = resource;
  }
}

void OutpostState::RefreshResourcesAmounts(const OrderedMap<std::string, double>& amounts) {
  for (const auto& [resource, amount] : amounts) resources.At(resource).amount = amount;
}

}  // namespace outposts
