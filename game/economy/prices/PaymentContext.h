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

// One payment with goods, over all its tries: each question to the player ends a try, and his answer begins
// the next.
struct PaymentContext {
  enum class State { started, ended };

  std::vector<PriceContainer> prices;
  Delegate<const std::string&> errorCallback;
  // Goods that the player agreed to give although commoner ones would do; and locked goods that he wants to
  // keep.
  std::vector<std::shared_ptr<inventory::InventoryItem>> acceptedItemsRarities, itemsBlockedByUser;
  State state = State::started;
  Delegate<> refund;  // none until it is paid
  std::string error;
  bool retryToken = false;  // a question is open
};

// The commands that ask the two questions.
struct AskUserRarityPermissionCommand : Command<"game.internal.ask_user_rarity_permission_command"> {
  std::shared_ptr<inventory::InventoryItem> item;
  std::shared_ptr<PaymentContext> context;
};
struct AskUserUnlockItemPermissionCommand : Command<"game.internal.ask_user_unlock_item_permission_command"> {
  std::shared_ptr<inventory::InventoryItem> item;
  std::shared_ptr<PaymentContext> context;
};

}  // namespace economy
