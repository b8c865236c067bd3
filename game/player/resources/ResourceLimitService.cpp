/*
 * Works out how much of each resource the player can store by adding up the capacity of the
 * furniture. Limits start at 0 or Unlimited; the events of the map items then change them for
 * single items or rebuild the whole table. OnResourceLimitChange is raised once the table is up to
 * date.
 */
#include "game/player/resources/ResourceLimitService.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "game/data/player/IResourcesLibrary.h"
#include "game/player/resources/IResourceService.h"
#include "game/shop/items/IMapItemManager.h"
#include "libs/base/Numbers.h"

namespace player {

ResourceLimitService::ResourceLimitService(IResourcesLibrary& library, IRKCommandDispatcher& dispatcher,
                                           LazyInjection<IResourceService> resources,
                                           LazyInjection<shop::IMapItemManager> mapItems)
    : _library(library), _resources(std::move(resources)), _mapItems(std::move(mapItems)) {
  dispatcher.onPreSync.Add(this, &ResourceLimitService::FollowFurniture);
}

void ResourceLimitService::InitLimits() {
  // A table with even one entry counts as complete, so this has to run before anything else adds a
  // limit.
  if (!_limits.empty()) return;
  for (const ResourceTemplate* resource : _library.entries())
    _limits.Set(resource->resourceType, resource->limited ? 0 : Unlimited);
  // Gives `defaultValue` an entry, too, which ChangeLimit then leaves at 0.
  _limits.Set(ResourceType::defaultValue, 0);
}

bool ResourceLimitService::isResourceLimited(ResourceType type) {
  InitLimits();
  auto resource = std::ranges::find(_library.entries(), type, &ResourceTemplate::resourceType);
  return resource != _library.entries().end() && (*resource)->limited;
}

int64_t ResourceLimitService::GetResourceLimit(ResourceType type) const {
  const int64_t* limit = _limits.Find(type);
  return limit ? *limit : 0;
}

bool ResourceLimitService::IsResourceLimitReached(ResourceType type) const {
  const int64_t* limit = _limits.Find(type);
  // Without an entry the storage counts as full, which matches the 0 from GetResourceLimit.
  return !limit || _resources->GetResourceValue(type) >= *limit;
}

int64_t ResourceLimitService::GetMaxValueToReachLimit(ResourceType type) const {
  // With a limit of 100 and an amount of 130 the difference is -30, so the result is 0. Unlimited
  // minus a negative amount would overflow without saturation.
  return std::max<int64_t>(SubtractSaturating(GetResourceLimit(type), _resources->GetResourceValue(type)), 0);
}

// ---- the furniture's capacity

void ResourceLimitService::FollowFurniture() {
  if (!_mapItems) return;
  _mapItems->onInitMapItems.Add(this, &ResourceLimitService::OnInitMapItems);
  _mapItems->onAddMapItem.Add(this, &ResourceLimitService::OnAddMapItem);
  _mapItems->onUpgradeMapItemComplete.Add(this, &ResourceLimitService::OnUpgradeMapItemComplete);
  _mapItems->onDeleteMapItem.Add(this, &ResourceLimitService::OnDeleteMapItem);
}

void ResourceLimitService::OnInitMapItems(const std::vector<shop::MapItemWrapperPtr>& items) {
  // Starts again from the first limits, so that furniture counted earlier isn't counted twice.
  // `old` serves to find the differences: if a limit goes from 500 to 300, listeners get -200.
  auto old = std::exchange(_limits, {});
  InitLimits();
  // The limit of `defence_supply` doesn't depend on furniture, so the old limit stays.
  if (const int64_t* supplies = old.Find(ResourceType::defence_supply))
    _limits.Set(ResourceType::defence_supply, *supplies);
  // Adds up all furniture before the first event, so listeners don't see half-built limits.
  for (const shop::MapItemWrapperPtr& item : items)
    ChangeLimits(item->template_(), item->currentLvlTemplate(), +1);
  // Factories lose the progress of their current unit at this event, so raise it only for changed limits.
  for (const auto& [type, limit] : OrderedMap(_limits))
    if (const int64_t delta = SubtractSaturating(limit, old[type])) OnResourceLimitChange.Raise(type, delta);
}

void ResourceLimitService::OnAddMapItem(const shop::MapItemWrapperPtr& item) {
  InitLimits();
  ChangeCapacity(*item, +1);
}

// Subtracts the capacity of the furniture's old level without an event. Otherwise the player would lose what
// doesn't fit until the new capacity is added.
void ResourceLimitService::OnUpgradeMapItemComplete(const shop::MapItemWrapperPtr& item) {
  InitLimits();
  // If the old level held 100 and the new one holds 150, the limit ends up 50 higher. Without a
  // template for the old level, nothing is subtracted.
  if (const MapItemLevel* before = item->template_().GetByLevel(item->currentLvl() - 1))
    ChangeLimits(item->template_(), *before, -1);
  ChangeCapacity(*item, +1);
}

void ResourceLimitService::OnDeleteMapItem(const shop::MapItemWrapperPtr& item) {
  // Does nothing while the table is empty after a reconnect. ChangeLimit would create single
  // entries, and InitLimits would then take the table for complete.
  if (_limits.Contains(item->template_().resourceType)) ChangeCapacity(*item, -1);
}

void ResourceLimitService::ChangeCapacity(const shop::MapItemWrapper& item, int64_t sign) {
  const MapItemLevel& level = item.currentLvlTemplate();
  ChangeLimits(item.template_(), level, sign);
  // Raised after both limits have changed, because ResourceService reads the new limit in its
  // handler.
  OnResourceLimitChange.Raise(item.template_().resourceType, sign * level.resource_capacity);
  if (level.energy_capacity != 0)
    OnResourceLimitChange.Raise(ResourceType::energy, sign * level.energy_capacity);
}

void ResourceLimitService::ChangeLimits(const MapItemTemplate& kind, const MapItemLevel& level,
                                        int64_t sign) {
  ChangeLimit(kind.resourceType, sign * level.resource_capacity);
  ChangeLimit(ResourceType::energy, sign * level.energy_capacity);
}

void ResourceLimitService::ChangeLimit(ResourceType type, int64_t delta) {
  // Creates a missing entry. Unlimited has to stay as it is, because subtracting would turn it
  // into an ordinary limit. Other limits stop at 0: 50 with a change of -80 gives 0.
  int64_t& limit = _limits[type];
  if (limit != Unlimited && type != ResourceType::defaultValue)
    limit = std::max<int64_t>(AddSaturating(limit, delta), 0);
}

}  // namespace player
