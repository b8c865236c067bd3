#pragma once

#include <vector>

#include "core/container/LazyInjection.h"
#include "game/economy/prices/IPriceService.h"
#include "game/economy/prices/InventoryItemUserPermissionService.h"
#include "game/inventory/ItemStack.h"

namespace inventory {
class IInventoryManager;
class IMiscItemsManager;
class IReagentManager;
}  // namespace inventory
namespace player {
class IResourceService;
}

namespace economy {

// For each payment, the service first makes a list (the bill) of what it will take, so that no item is
// counted for two prices. Then it takes everything on the list.
class PriceService final : public IPriceService, public Tracked {
 public:
  PriceService(player::IResourceService& resources, IRKCommandDispatcher& dispatcher,
               LazyInjection<inventory::IInventoryManager> inventory,
               LazyInjection<inventory::IReagentManager> reagents,
               LazyInjection<inventory::IMiscItemsManager> miscItems);

  Refund TryPay(Prices prices, const OnError& onError = {},
                const std::shared_ptr<PaymentContext>& context = nullptr) override;
  bool CanPay(Prices prices) const override;
  bool Pay(Prices prices) override;
  int64_t CountByPlayer(const PriceContainer& price) const override;

 private:
  using Context = std::shared_ptr<PaymentContext>;
  using Stack = std::shared_ptr<inventory::InventoryStack>;

  // Something that the player can pay with: a resource, the reagent or misc item `ident`, or a stack of
  // goods.
  struct Share {
    RewardType type = RewardType::resource;
    ResourceType resource = ResourceType::defaultValue;
    std::string ident;
    Stack goods;
    bool operator==(const Share&) const = default;
  };
  struct Line {
    Share share;
    int64_t count = 0;
  };
  using Bill = std::vector<Line>;

  // Adds the prices to the bill. Returns the first one for which the player hasn't enough left, or null.
  const PriceContainer* WriteBill(Prices prices, const Context& context, Bill& bill) const;
  bool AddToBill(const PriceContainer& price, const Context& context, Bill& bill) const;
  bool AddGoodsToBill(const PriceContainer& price, const Context& context, Bill& bill) const;
  std::vector<Stack> GoodsThatPay(const PriceContainer& price) const;
  static std::optional<Share> ShareOf(const PriceContainer& price);
  int64_t Owned(const Share& share) const;
  int64_t Left(const Share& share, const Bill& bill) const;

  bool Settle(const Bill& bill);
  void Take(const Line& line);
  void GiveBack(const Line& line);

  player::IResourceService& _resources;
  LazyInjection<inventory::IInventoryManager> _inventory;
  LazyInjection<inventory::IReagentManager> _reagents;
  LazyInjection<inventory::IMiscItemsManager> _miscItems;
  InventoryItemUserPermissionService _permissions;
};

}  // namespace economy
