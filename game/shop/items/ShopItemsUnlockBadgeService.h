/*
 * Ties the unlock badges to the sync cycle: the list of watched items is filled when a sync is
 * ready and emptied before the next one. Each entry owns what it needs to keep listening, so
 * clearing the list is enough to stop.
 */
#pragma once

#include <memory>
#include <span>
#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/shop/items/IShopItemsUnlockBadgeService.h"

namespace commands {
struct NewNotificationCommand;
}
namespace data {
class IMapItemLibrary;
class ISurfaceKitsLibrary;
class IWallItemLibrary;
struct Requirement;
}  // namespace data
namespace player {
class IRequirementService;
class IRequirementStateUpdateManger;
class RequirementCheckResult;
}  // namespace player

namespace shop {

class ShopItemsUnlockBadgeService final : public IShopItemsUnlockBadgeService,
                                          public BaseRKCommandSubscriber {
 public:
  ShopItemsUnlockBadgeService(IRKCommandDispatcher& dispatcher, IMapItemLibrary& mapItems,
                              IWallItemLibrary& wallItems, ISurfaceKitsLibrary& surfaceKits,
                              player::IRequirementService& requirements,
                              player::IRequirementStateUpdateManger& updates);

 private:
  // Members are destroyed in reverse order, so `listening` goes first, while the result whose
  // event it belongs to is still held by `level`.
  struct Watched {
    std::shared_ptr<player::RequirementCheckResult> level;
    Subscription listening;
  };

  void OnPreSync() { _watched.clear(); }
  void OnSyncReady();
  // Keeps references to `name` and `reqs`, so both must stay valid until the next sync.
  void Watch(const std::string& name, std::span<const Requirement> reqs, const NewNotificationCommand& badge,
             Event<const std::string&>& onUnlocked);

  // These references are kept for the service's whole life, so the objects behind them must
  // outlive it.
  IRKCommandDispatcher& _dispatcher;
  IMapItemLibrary& _mapItemLibrary;
  IWallItemLibrary& _wallItemLibrary;
  ISurfaceKitsLibrary& _surfaceKitsLibrary;
  player::IRequirementService& _requirementService;
  player::IRequirementStateUpdateManger& _requirementStateUpdateManger;
  std::vector<Watched> _watched;
};

}  // namespace shop
