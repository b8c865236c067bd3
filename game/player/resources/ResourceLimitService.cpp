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
  if (!_limits.empty()) return;
  for (const ResourceTemplate* resource : _library.entries())
    _limits.Set(resource->resourceType, resource->limited ? 0 : Unlimited);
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
  return !limit || _resources->GetResourceValue(type) >= *limit;
}

int64_t ResourceLimitService::GetMaxValueToReachLimit(ResourceType type) const {
  return std::max<int64_t>(SubtractSaturating(GetResourceLimit(type), _resources->GetResourceValue(type)), 0);
}

// ---- what the furniture holds

void ResourceLimitService::FollowFurniture() {
  if (!_mapItems) return;
  _mapItems->onInitMapItems.Add(this, &ResourceLimitService::OnInitMapItems);
  _mapItems->onAddMapItem.Add(this, &ResourceLimitService::OnAddMapItem);
  _mapItems->onUpgradeMapItemComplete.Add(this, &ResourceLimitService::OnUpgradeMapItemComplete);
  _mapItems->onDeleteMapItem.Add(this, &ResourceLimitService::OnDeleteMapItem);
}

void ResourceLimitService::OnInitMapItems(const std::vector<shop::MapItemWrapperPtr>& items) {
  auto old = std::exchange(_limits, {});
  InitLimits();
  // A siege's supplies lie in no furniture.
  if (const int64_t* supplies = old.Find(ResourceType::defence_supply))
    _limits.Set(ResourceType::defence_supply, *supplies);
  for (const shop::MapItemWrapperPtr& item : items) OnAddMapItem(item);
}

void ResourceLimitService::OnAddMapItem(const shop::MapItemWrapperPtr& item) {
  InitLimits();
  ChangeCapacity(*item, +1);
}

// The old level goes in silence, or the stock would shrink with it.
void ResourceLimitService::OnUpgradeMapItemComplete(const shop::MapItemWrapperPtr& item) {
  InitLimits();
  if (const MapItemLevel* before = item->template_().GetByLevel(item->currentLvl() - 1)) {
    ChangeLimit(item->template_().resourceType, -int64_t(before->resource_capacity));
    ChangeLimit(ResourceType::energy, -int64_t(before->energy_capacity));
  }
  ChangeCapacity(*item, +1);
}

void ResourceLimitService::OnDeleteMapItem(const shop::MapItemWrapperPtr& item) {
  if (_limits.Contains(item->template_().resourceType)) ChangeCapacity(*item, -1);
}

void ResourceLimitService::ChangeCapacity(const shop::MapItemWrapper& item, int64_t sign) {
  auto change = [&](ResourceType type, int32_t capacity) {
    ChangeLimit(type, sign * capacity);
    OnResourceLimitChange.Raise(type, sign * capacity);
  };
  const MapItemLevel& level = item.currentLvlTemplate();
  change(item.template_().resourceType, level.resource_capacity);
  if (level.energy_capacity != 0) change(ResourceType::energy, level.energy_capacity);
}

void ResourceLimitService::ChangeLimit(ResourceType type, int64_t delta) {
  int64_t& limit = _limits[type];
  if (limit != Unlimited && type != ResourceType::defaultValue)
    limit = std::max<int64_t>(AddSaturating(limit, delta), 0);
}

}  // namespace player
