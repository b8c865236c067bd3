/*
 * Answers questions about a blueprint's product, tags and craft time from its loaded fields.
 */
#include "game/data/craft/BlueprintTemplate.h"

#include <algorithm>

#include "game/data/items/InventoryItemTemplate.h"

namespace data {

const InventoryItemTemplate* BlueprintTemplate::productItem() const {
  // This check must precede the static_cast, which doesn't verify the type itself.
  if (!productTemplate || productTemplate->craftableType != CraftableTypes::Item) return nullptr;
  return static_cast<const InventoryItemTemplate*>(productTemplate);
}

bool BlueprintTemplate::isUpgradable() const { return std::ranges::find(tags, "upgradable") != tags.end(); }

double BlueprintTemplate::GetDurationByGoal(uint32_t currentCraftsCount) const {
  // With a `goal` of 3, counts 0 to 2 take the override and 3 takes `duration`. Widening to
  // int64_t keeps the comparison signed.
  return override_duration && int64_t(currentCraftsCount) < override_duration->goal ? override_duration->value
                                                                                    : duration;
}

}  // namespace data
