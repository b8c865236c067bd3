/*
 * Tracks arcades by furniture id rather than by pointer: those on the map, those free to play and
 * those that hold a reward. Occupying an arcade changes only the free list, so it still counts as
 * being on the map. Callers that want items rather than ids get a list built from the ids at the
 * time of the call.
 */
#pragma once

#include <set>
#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/customers/interactions/IArcadeManager.h"

namespace commands {
class IRKCommandServer;
}
namespace economy {
class IRewardService;
}
namespace shop {
class IMapItemManager;
struct MoveToStockTrigger;
}  // namespace shop

namespace customers {

class ArcadeManager final : public IArcadeManager, public BaseRKCommandSubscriber {
 public:
  ArcadeManager(IRKCommandDispatcher& dispatcher, shop::IMapItemManager& mapItems,
                economy::IRewardService& rewards, IRKCommandServer& server);
  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

  bool HasArcadesOnMap() const override { return !_arcadesOnMap.empty(); }
  shop::MapItemList GetArcadesOnMap() const override { return ItemsOf(_arcadesOnMap); }
  shop::MapItemList GetFreeArcadesOnMap() const override { return ItemsOf(_freeArcades); }

  bool IsFree(const std::string& id) const override;
  // Does nothing if the arcade is already occupied or unknown. With "a" and "b" free, Occupy("a")
  // leaves only "b".
  void Occupy(const std::string& id) override { std::erase(_freeArcades, id); }
  void Release(const std::string& id) override;

  bool IsContainsReward(const std::string& id) const override { return _rewardedArcades.contains(id); }
  bool RewardReachedLimit(const std::string& id) const override;
  void Interact(const std::string& id) override;
  void DropReward(const Vector3& from, const std::string& id) override;

 private:
  using Ids = std::vector<std::string>;

  void OnInitMapItems(const std::vector<shop::MapItemWrapperPtr>& items);
  void OnAddMapItem(const shop::MapItemWrapperPtr& item);
  void OnMoveToStock(const shop::MoveToStockTrigger& trigger);
  void HandOut(shop::MapItemWrapper& arcade);
  shop::MapItemList ItemsOf(const Ids& ids) const;
  shop::MapItemWrapperPtr Find(const std::string& id) const;

  IRKCommandDispatcher& _dispatcher;
  shop::IMapItemManager& _mapItems;
  economy::IRewardService& _rewards;
  IRKCommandServer& _server;
  // An id in the first list but not in the second is an arcade in use.
  Ids _arcadesOnMap, _freeArcades;
  // Holds ids without amounts, so it tells whether an arcade has a reward, not how many.
  std::set<std::string> _rewardedArcades;
};

}  // namespace customers
