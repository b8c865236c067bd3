/*
 * Offers refills of limited resources as prices, checks and actions, which screens can call in
 * that order. The actions repeat the checks themselves, so calling them without a check is allowed
 * and at worst logs an error. The service holds only references, so the objects passed to the
 * constructor must outlive it.
 */
#pragma once

#include "game/data/DealType.h"
#include "game/data/PriceContainer.h"
#include "game/economy/prices/IRefillService.h"
#include "libs/base/Ref.h"

namespace player {
class IResourceLimitService;
class IResourceService;
}  // namespace player

namespace economy {

class IPriceService;
class IResourceExchangeManager;
class PendingPurchases;

class RefillService final : public IRefillService, public Tracked {
 public:
  RefillService(PendingPurchases& purchases, IResourceExchangeManager& exchange, IPriceService& prices,
                player::IResourceLimitService& limits, player::IResourceService& resources)
      : _purchases(purchases), _exchange(exchange), _prices(prices), _limits(limits), _resources(resources) {}

  // Both price functions return INT32_MAX for a resource without a limit, so compare before
  // showing the number.
  int32_t RefillHardPrice(ResourceType type) const override;
  int32_t RefillGuildCoinPrice(ResourceType type) const override;

  bool CanRefillByGuildCoin(ResourceType type) const override;
  // Without `target`, the goal is the resource's limit. `reason` is always written, and is None on
  // success.
  bool CanRefillByHard(ResourceType type, std::optional<int64_t> target,
                       RefillErrorReason& reason) const override;

  void RefillByGuildCoin(ResourceType type) override;
  void RefillByHard(ResourceType type) override;

 private:
  // How much the player can get until the resource's limit is reached. If it has none, logs an error and
  // returns nullopt.
  std::optional<int64_t> RoomFor(ResourceType type) const;
  RefillErrorReason WhyNotByHard(ResourceType type, std::optional<int64_t> target) const;
  void Refill(ResourceType type, DealType dealType, const PriceContainer& price);

  PendingPurchases& _purchases;
  IResourceExchangeManager& _exchange;
  IPriceService& _prices;
  player::IResourceLimitService& _limits;
  player::IResourceService& _resources;
};

}  // namespace economy
