/*
 * Decides whether a payment may take an item, or must first stop for a question to the player.
 * Answers are looked up in the payment's context, so a restarted payment passes the questions
 * already settled.
 */
#include "game/economy/prices/InventoryItemUserPermissionService.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "game/inventory/goods/InventoryItem.h"

namespace economy {

using inventory::InventoryItem;

namespace {

// Compares properties, not pointers: one consent covers all items with the same ident and rarity.
bool IsAlreadyAcceptedRarityPermission(const InventoryItem& item, const PaymentContext& context) {
  return std::ranges::any_of(context.acceptedItemsRarities, [&](const auto& accepted) {
    return accepted->ident() == item.ident() && accepted->rarity() == item.rarity();
  });
}

// Stricter than the rarity check: keeping an enchanted item doesn't protect one with another
// enchant or socket.
bool IsAlreadyDeniedLockPermissionByUser(const InventoryItem& item, const PaymentContext& context) {
  return std::ranges::any_of(context.itemsBlockedByUser, [&](const auto& kept) {
    return kept->ident() == item.ident() && kept->rarity() == item.rarity() &&
           kept->enchant() == item.enchant() && kept->socket() == item.socket();
  });
}

}  // namespace

FlowIndicator InventoryItemUserPermissionService::AskUserUseItemPermissionIfNeed(
    const std::shared_ptr<InventoryItem>& item, Rarity minRarity,
    const std::shared_ptr<PaymentContext>& context) const {
  // Rarity comes first, so an item that is both too rare and locked can lead to two questions, one
  // per run. A rarity equal to `minRarity` needs no consent.
  if (item->rarity() > minRarity && !IsAlreadyAcceptedRarityPermission(*item, *context)) {
    _dispatcher.DispatchCommand(AskUserRarityPermissionCommand{.item = item, .context = context});
    return FlowIndicator::Interrupt;
  }
  if (!item->isLocked()) return FlowIndicator::Continue;
  if (IsAlreadyDeniedLockPermissionByUser(*item, *context))
    return FlowIndicator::RemoveFromPossibleItemsAndContinue;
  // No list records a consent to unlock, so the question returns on the next run unless the item's
  // lock is gone.
  _dispatcher.DispatchCommand(AskUserUnlockItemPermissionCommand{.item = item, .context = context});
  return FlowIndicator::Interrupt;
}

}  // namespace economy
