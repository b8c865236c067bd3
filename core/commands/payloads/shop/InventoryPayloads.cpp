/*
 * Adds the commands for the inventory, showcases, reagents and boosters to a CommandList. The last
 * two change the inventory for developers and go in through AddForDevelopers, apart from the rest.
 */
#include "core/commands/payloads/shop/InventoryPayloads.h"

#include "core/commands/CommandList.h"

namespace payloads {

void RegisterInventoryPayloads(CommandList& list) {
  list.Add<RKSyncInventoryCommand>();
  list.Add<RKLockInventoryCommand>();
  list.Add<RKBreakInventoryItemCommand>();
  list.Add<RKSyncStockCommand>();
  list.Add<RKAddItemToStockCommand>();
  list.Add<RKRemoveItemFromStockCommand>();
  list.Add<RKSyncReagentsCommand>();
  list.Add<RKSyncMiscItemsCommand>();
  list.Add<RKOpenBoosterCommand>();
  list.Add<RKBoosterOpenedCommand>();

  list.AddForDevelopers<RKDevAddItemToInventoryCommand>();
  list.AddForDevelopers<RKDevCleanInventory>();
}

}  // namespace payloads
