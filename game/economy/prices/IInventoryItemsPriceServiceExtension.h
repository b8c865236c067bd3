#pragma once

#include <vector>

#include "game/economy/prices/IPriceService.h"
#include "libs/tasks/IBrambleTask.h"

namespace economy {

// Pays prices that may take goods. If those are locked or rarer than necessary, the player is asked first.
// One payment at a time.
class IInventoryItemsPriceServiceExtension {
 public:
  // The error that `onError` gets when the player keeps the rare goods.
  static constexpr std::string_view DeniedByUser = "denied Rarity Permission by user";

  using Refund = IPriceService::Refund;
  virtual ~IInventoryItemsPriceServiceExtension() = default;

  // The task is settled before this returns, unless the player has to be asked.
  virtual IBrambleTask<Refund> TryPayWithAskingPermissionsAwaitable(std::vector<PriceContainer> prices,
                                                                    IPriceService::OnError onError) = 0;
  // Shows the player what is missing. For models, which know no windows.
  virtual void ShowNotEnoughResources(IPriceService::Prices prices) = 0;
};

}  // namespace economy
