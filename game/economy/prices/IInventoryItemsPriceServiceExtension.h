#pragma once

#include <vector>

#include "game/economy/prices/IPriceService.h"
#include "libs/tasks/IBrambleTask.h"

namespace economy {

// Pays prices that may take goods, for which it asks the player first if they are locked or rarer than need
// be. One payment at a time.
class IInventoryItemsPriceServiceExtension {
 public:
  // What `onError` hears when he keeps his rare goods.
  static constexpr std::string_view DeniedByUser = "denied Rarity Permission by user";

  using Refund = IPriceService::Refund;
  virtual ~IInventoryItemsPriceServiceExtension() = default;

  // Without a question it is settled before it returns.
  virtual IBrambleTask<Refund> TryPayWithAskingPermissionsAwaitable(std::vector<PriceContainer> prices,
                                                                    IPriceService::OnError onError) = 0;
  // Shows what he lacks, for models, which know no windows.
  virtual void ShowNotEnoughResources(IPriceService::Prices prices) = 0;
};

}  // namespace economy
