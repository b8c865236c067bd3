#pragma once

#include <vector>

#include "game/economy/prices/IPriceService.h"
#include "libs/tasks/IBrambleTask.h"

namespace economy {

// Pays prices that may include goods. If the goods are locked or rarer than necessary, the player is asked
// first.
class IInventoryItemsPriceServiceExtension {
 public:
  // The error that `onError` gets if the player refuses to give the rare goods.
  static constexpr std::string_view DeniedByUser = "denied Rarity Permission by user";

  using Refund = IPriceService::Refund;
  virtual ~IInventoryItemsPriceServiceExtension() = default;

  // The task is completed before this returns, unless the player must be asked.
  virtual IBrambleTask<Refund> TryPayWithAskingPermissionsAwaitable(std::vector<PriceContainer> prices,
                                                                    IPriceService::OnError onError) = 0;
  // Shows a window with what the player is missing.
  virtual void ShowNotEnoughResources(IPriceService::Prices prices) = 0;
};

}  // namespace economy
