#pragma once

#include "game/inventory/StackStorage.h"
#include "game/inventory/goods/InventoryItem.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace inventory {

// Goods by ident, type and subtype. After a change, sends an InvItemsCountTrigger at the end of the frame.
class InventoryStorage final : public StackStorage<InventoryItem>, public Tracked {
 public:
  explicit InventoryStorage(IRKCommandDispatcher& dispatcher);

  // Null if there is no such stack.
  Stack FindStackFor(std::string_view ident, Rarity rarity, const ItemExtra& enchant,
                     const ItemExtra& socket) const;

  Stack AddItem(const std::shared_ptr<InventoryItem>& item, int32_t count);
  void RemoveItems(const Stack& stack, int32_t count);

 private:
  void SendCountTriggers();

  IRKCommandDispatcher& _dispatcher;
  int32_t _triggersDue = 0;
};

}  // namespace inventory
