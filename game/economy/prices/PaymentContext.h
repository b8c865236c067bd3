#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "game/data/PriceContainer.h"
#include "libs/base/Delegate.h"

namespace inventory {
class InventoryItem;
}

namespace economy {

// The state of one payment with goods. Whenever the player is asked a question, the payment is interrupted,
// and started again after his answer.
struct PaymentContext {
  enum class State { started, ended };

  std::vector<PriceContainer> prices;
  Delegate<const std::string&> errorCallback;
  // `acceptedItemsRarities`: goods that the player agreed to pay with, although they are rarer than
  // necessary. `itemsBlockedByUser`: locked goods that he wants to keep.
  std::vector<std::shared_ptr<inventory::InventoryItem>> acceptedItemsRarities, itemsBlockedByUser;
  State state = State::started;
  Delegate<> refund;  // empty until the price is paid
  std::string error;
  bool retryToken = false;  // whether the payment waits for the player's answer about an item
};

// Asks the player whether he wants to pay with an item that is rarer than necessary.
struct AskUserRarityPermissionCommand : Command<"game.internal.ask_user_rarity_permission_command"> {
  std::shared_ptr<inventory::InventoryItem> item;
  std::shared_ptr<PaymentContext> context;
};
// Asks the player whether he wants to pay with an item that he has locked.
struct AskUserUnlockItemPermissionCommand : Command<"game.internal.ask_user_unlock_item_permission_command"> {
  std::shared_ptr<inventory::InventoryItem> item;
  std::shared_ptr<PaymentContext> context;
};

}  // namespace economy
