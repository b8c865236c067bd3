#pragma once

#include <vector>

#include "game/economy/prices/IPriceService.h"
#include "libs/tasks/IBrambleTask.h"

namespace economy {

// Pays prices that may include goods. If the goods are locked or rarer than necessary, the player is asked
// first.
class IInventoryItemsPriceServiceExtension {
 public:
  // `onError` gets this if the player refuses to pay with goods that are rarer than necessary.
  static constexpr std::string_view DeniedByUser = "denied Rarity Permission by user";

  using Refund = IPriceService::Refund;
  virtual ~IInventoryItemsPriceServiceExtension() = default;

  // If the player needn't be asked, the returned task is already completed.
  virtual IBrambleTask<Refund> TryPayWithAskingPermissionsAwaitable(std::vector<PriceContainer> prices,
                                                                    IPriceService::OnError onError) = 0;
  // Shows a window with what the player lacks.
  virtual void ShowNotEnoughResources(IPriceService::Prices prices) = 0;
};

}  // namespace economy
