/*
 * Reports what the player owns as four messages: goods, items shown in showcases, reagents and
 * miscellaneous items. Each message is built from its own service and added even if it is empty.
 * Two of them need more than copying: showcases are put in a fixed order, and a consumable set
 * aside for a pending run is counted back in.
 */
#include "core/commands/payloads/shop/InventoryPayloads.h"
#include "demo/saving/PlayerStateReport.h"
#include "game/dungeons/team/IPendingRunService.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/inventory/stock/IStockService.h"

namespace saving {

void ReportInventory(PlayerStateReport& report) {
  RKSyncInventoryCommand goods;
  for (const auto& stack : report.Get<inventory::IInventoryManager>().stacks()) {
    RKInventoryItem& record = goods.data.emplace_back(stack->item->ToRKInventoryItem(stack->count));
    record.last_adding_time = stack->item->lastChangeTime();
    record.locked = stack->item->isLocked();
  }
  report.Add(goods);

  // Sorts the showcases by id, because containers() returns those with the same price in random order.
  RKSyncStockCommand shown;
  auto showcases = report.Get<inventory::IStockService>().containers();
  std::ranges::sort(showcases, {}, &inventory::IStockContainer::stockId);
  // An entry in data is created only by the first filled slot, so a showcase without items doesn't
  // appear in the message.
  for (const auto& showcase : showcases)
    for (const inventory::SlotBinding& slot : showcase->slots())
      if (slot.item) shown.data[showcase->stockId()].push_back(slot.item->ToRKInventoryItem(1));
  report.Add(shown);

  RKSyncReagentsCommand reagents;
  for (const auto& stack : report.Get<inventory::IReagentManager>().stacks())
    reagents.data.push_back(
        {stack->count, stack->item->type(), stack->item->subtype(), stack->item->ident()});
  report.Add(reagents);

  RKSyncMiscItemsCommand misc;
  for (const auto& stack : report.Get<inventory::IMiscItemsManager>().items())
    misc.data.push_back({stack->count, NameOf(stack->item->type), stack->item->ident});
  // items() lacks the consumable chosen for a dungeon run, but the player loses it only when the run starts.
  if (auto pending = report.Get<dungeons::IPendingRunService>().pending(); pending && pending->consumable()) {
    const MiscItemTemplate& booster = *pending->consumable()->template_;
    auto stack =
        std::ranges::find_if(misc.data, [&](const auto& held) { return held.ident == booster.ident; });
    // If the chosen booster was the player's last one, it has no stack here, so one with count 0
    // is inserted first. The iterator is taken from insert, because the old one may be invalid
    // afterwards.
    if (stack == misc.data.end()) stack = misc.data.insert(stack, {0, NameOf(booster.type), booster.ident});
    // With 3 left in items() and one chosen, 4 are reported; with none left, 0 becomes 1.
    ++stack->count;
  }
  report.Add(misc);
}

}  // namespace saving
