/*
 * Runs each payment as a series of attempts that can pause for the player's answer.
 * TryPayWithAskingPermissionsAwaitable stores the payment in _processing and makes the first
 * attempt; if the price service needs consent, a command handler opens a popup and the payment
 * waits. The answer is written into the shared context or the inventory, and either starts another
 * attempt or ends the payment. End is the one place that completes the task, and it removes the
 * payment from _processing.
 */
#include "gui/common/prices/InventoryItemsPriceServiceExtension.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "gui/controls/GUIUtils.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {

InventoryItemsPriceServiceExtension::InventoryItemsPriceServiceExtension(
    economy::IPriceService& prices, inventory::IInventoryManager& inventory, IRKCommandDispatcher& dispatcher)
    : _prices(prices), _inventory(inventory) {
  dispatcher.onPreLogin.Add(this, &InventoryItemsPriceServiceExtension::EndAll);
}

void InventoryItemsPriceServiceExtension::BindHandlers(Handlers& on) {
  on(&InventoryItemsPriceServiceExtension::OnAskUserRarityPermissionCommand);
  on(&InventoryItemsPriceServiceExtension::OnAskUserUnlockItemPermissionCommand);
}

IBrambleTask<InventoryItemsPriceServiceExtension::Refund>
InventoryItemsPriceServiceExtension::TryPayWithAskingPermissionsAwaitable(
    std::vector<PriceContainer> prices, economy::IPriceService::OnError onError) {
  Payment payment{std::make_shared<economy::PaymentContext>(std::move(prices), std::move(onError))};
  // The stored copy and the local one must share one completion source: End can erase the stored
  // copy before StartInternalFlow returns, and the task is then taken from the local one.
  _processing.push_back(payment);
  StartInternalFlow(payment.context);
  return payment.result.ResultTask();
}

void InventoryItemsPriceServiceExtension::ShowNotEnoughResources(economy::IPriceService::Prices prices) {
  GUIUtils::ShowNotEnoughResources(prices);
}

void InventoryItemsPriceServiceExtension::StartInternalFlow(const Context& context) {
  // A popup may answer after EndAll has ended the payment, and must not start a new attempt then.
  if (context->state == economy::PaymentContext::State::ended) return;
  std::string error;
  // Cleared before each attempt, so that afterwards true means a question was asked during this
  // attempt.
  context->retryToken = false;
  Refund refund = _prices.TryPay(context->prices, [&error](const std::string& why) { error = why; }, context);
  // If the window with the question to the player can't be loaded, TryPay itself may have ended the payment.
  if (context->state == economy::PaymentContext::State::ended) return;
  context->refund = refund;
  context->error = refund ? "" : error;
  // With no refund but a question asked, the payment stays in _processing until the answer. With
  // no question, a failed attempt is final.
  if (refund || !context->retryToken) End(context);
}

void InventoryItemsPriceServiceExtension::End(const Context& context) {
  // A second End for the same payment finds nothing here and returns, so the result is set once.
  auto found = std::ranges::find(_processing, context, &Payment::context);
  if (found == _processing.end()) return;
  auto result = found->result;
  _processing.erase(found);
  context->state = economy::PaymentContext::State::ended;
  context->retryToken = false;
  if (!context->refund) CatchAndLog("a payment's failure", [&] { context->errorCallback(context->error); });
  result.SetValue(context->refund);
}

// Called before a reconnect closes all windows. Otherwise, closing the question about a locked item would
// continue the payment with other items.
void InventoryItemsPriceServiceExtension::EndAll() {
  // End erases from _processing, so the loop runs over a copy, which also keeps the context
  // reference valid until End returns.
  for (const Payment& payment : std::vector(_processing)) End(payment.context);
}

bool InventoryItemsPriceServiceExtension::BeginQuestion(const Context& context, std::string_view question) {
  // The assignment is intended: it marks the attempt as waiting for an answer and returns true.
  if (std::ranges::count(_processing, context, &Payment::context)) return context->retryToken = true;
  CustomLog::LogError(Format("unexpected event {0}", question));
  return false;
}

void InventoryItemsPriceServiceExtension::OnAskUserRarityPermissionCommand(
    const economy::AskUserRarityPermissionCommand& command) {
  if (!BeginQuestion(command.context, "AskUserRarityPermissionCommand")) return;
  auto use = [this, command] {
    command.context->acceptedItemsRarities.push_back(command.item);
    StartInternalFlow(command.context);
  };
  auto keep = [this, context = command.context] {
    // No new attempt follows: End passes DeniedByUser to the caller's error callback.
    context->error = DeniedByUser;
    End(context);
  };
  GUIUtils::ShowRarityItemWarningPopup(command.item->template_(), command.item->rarity(), {this, use},
                                       {this, keep});
}

void InventoryItemsPriceServiceExtension::OnAskUserUnlockItemPermissionCommand(
    const economy::AskUserUnlockItemPermissionCommand& command) {
  if (!BeginQuestion(command.context, "AskUserUnlockItemPermissionCommand")) return;
  auto use = [this, command] {
    // Changes the inventory itself, whereas consent to a rarity is kept in the context of this one
    // payment.
    _inventory.SetLock(*command.item, false);
    StartInternalFlow(command.context);
  };
  auto keep = [this, command] {
    command.context->itemsBlockedByUser.push_back(command.item);
    StartInternalFlow(command.context);
  };
  GUIUtils::ShowLockedItemWarningPopup(command.item->template_(), command.item->rarity(), {this, use},
                                       {this, keep});
}

}  // namespace gui
