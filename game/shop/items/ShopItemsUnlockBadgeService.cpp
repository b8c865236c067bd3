/*
 * Announces furniture, wall items and surface kits with an event and a badge once the player meets
 * their requirements. After a sync, OnSyncReady passes the entries of three libraries to Watch,
 * which listens to the player's level for those that are still locked. OnPreSync drops these
 * entries before the next sync.
 */
#include "game/shop/items/ShopItemsUnlockBadgeService.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/data/shop/ISurfaceKitsLibrary.h"
#include "game/data/shop/IWallItemLibrary.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/player/requirements/IRequirementStateUpdateManger.h"
#include "game/player/requirements/RequirementCheckResult.h"
#include "game/shop/Badges.h"

namespace shop {

ShopItemsUnlockBadgeService::ShopItemsUnlockBadgeService(IRKCommandDispatcher& dispatcher,
                                                         IMapItemLibrary& mapItems,
                                                         IWallItemLibrary& wallItems,
                                                         ISurfaceKitsLibrary& surfaceKits,
                                                         player::IRequirementService& requirements,
                                                         player::IRequirementStateUpdateManger& updates)
    : _dispatcher(dispatcher),
      _mapItemLibrary(mapItems),
      _wallItemLibrary(wallItems),
      _surfaceKitsLibrary(surfaceKits),
      _requirementService(requirements),
      _requirementStateUpdateManger(updates) {
  dispatcher.onSyncReady.Add(this, &ShopItemsUnlockBadgeService::OnSyncReady);
  dispatcher.onPreSync.Add(this, &ShopItemsUnlockBadgeService::OnPreSync);
}

void ShopItemsUnlockBadgeService::OnSyncReady() {
  // Furniture counts as unlocked when its level 1 is available; templates without a level 1 are
  // skipped.
  for (const MapItemTemplate* item : _mapItemLibrary.entries())
    if (const MapItemLevel* first = item->GetByLevel(1))
      Watch(item->name, first->reqs, NewBadgeFor(*item), onMapItemUnlocked);
  for (const WallItemTemplate* item : _wallItemLibrary.entries())
    Watch(item->name, item->reqs, NewBadgeFor(*item), onWallItemUnlocked);
  for (const SurfaceKitTemplate* kit : _surfaceKitsLibrary.entries())
    Watch(kit->name, kit->reqs, NewBadgeFor(*kit), onSurfaceItemUnlocked);
}

void ShopItemsUnlockBadgeService::Watch(const std::string& name, std::span<const Requirement> reqs,
                                        const NewNotificationCommand& badge,
                                        Event<const std::string&>& onUnlocked) {
  // What is already unlocked gets no badge, or the player would see it again after each sync.
  if (_requirementService.InstantCheckRequirements(reqs)) return;
  std::vector<Requirement> levels;
  for (const Requirement& requirement : reqs)
    if (requirement.type == RequirementType::player_level) levels.push_back(requirement);

  auto level = _requirementService.CheckRequirements(levels, true);
  // The badge is copied, because the caller's one is a temporary that is gone when the callback
  // runs.
  auto onUpdated = [this, &name, reqs, badge, &onUnlocked](player::RequirementCheckResult& result) {
    // The level alone isn't enough. If an item needs level 5 and something else that is still
    // missing, reaching level 5 changes nothing and the entry stays registered.
    if (!_requirementService.InstantCheckRequirements(reqs)) return;
    // Unregistered before the event is raised, so that an item is announced once.
    _requirementStateUpdateManger.UnRegister(result);
    onUnlocked.Raise(name);
    _dispatcher.DispatchCommand(badge);
  };
  _watched.push_back({level, level->onUpdatedResult.Add(onUpdated)});
}

}  // namespace shop
