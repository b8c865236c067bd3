/*
 * Decides which customer actions and deals count for a quest objective. The checks compare the
 * trigger with the objective's type and, where goods matter, with its filters. They change
 * nothing; the progress is added afterwards by the classes' UpdateCurrentProgress. Unexpected data
 * is logged and doesn't count.
 */
#include "game/goals/objectives/CustomerGoals.h"

#include <algorithm>

#include "game/data/items/IInventoryLibrary.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals {

using Action = CustomerActionType;
using Type = QuestObjectiveType;

bool CustomerActionGaol::CanBeUpdateBy(const CustomerActionTrigger& trigger) const {
  switch (objective().type) {
    case Type::discount:
      return trigger.action == Action::discount;
    case Type::surcharge:
      return trigger.action == Action::surcharge;
    case Type::change_item:
      return trigger.action == Action::change_item;
    case Type::small_talk_win:
      // The only action here that must also succeed; the others count whatever isSuccess says.
      return trigger.action == Action::roll_energy && trigger.isSuccess;
    default:
      return false;
  }
}

bool CustomerChangePriceActionForItemWithTierGaol::CanBeUpdateBy(const CustomerActionTrigger& trigger) const {
  bool isWanted = (objective().type == Type::surcharge_tier && trigger.action == Action::surcharge) ||
                  (objective().type == Type::discount_tier && trigger.action == Action::discount);
  // Leaves before the item is examined, so that actions which don't matter to this goal log no
  // errors.
  if (!isWanted) return false;
  if (!trigger.actionItem || trigger.actionItem->ident.empty()) {
    CustomLog::LogError("inventory item is null that unexpected");
    return false;
  }
  const std::string& ident = trigger.actionItem->ident;
  const InventoryItemTemplate* item = TheGame::ioc().Require<IInventoryLibrary>().TryGetValue(ident);
  if (!item) CustomLog::LogError("can not find item with ident " + ident);
  // The filters need the item's template, which the trigger doesn't carry, so it is looked up by
  // ident. An unknown ident is logged and doesn't count.
  return item && _filter.FitsAllFilters(*item);
}

SellOrBuyItemGaol::SellOrBuyItemGaol(const QuestObjectiveGaolRequirements& requirements)
    : Goal(requirements), _filter(requirements.questObjective.filters) {
  const QuestObjective& objective = requirements.questObjective;
  if (objective.type == Type::sell_item) {
    // The types are the customer's, not the player's: the player sells to buyers and gamblers, and
    // buys from sellers.
    _requestedCustomerTypes = {CustomerType::buyer, CustomerType::gambler};
  } else if (objective.type == Type::buy_item) {
    _requestedCustomerTypes = {CustomerType::seller};
  } else if (objective.type != Type::sell_item_deal) {
    CustomLog::LogError(Format("unexpected quest objective {0}", objective.type));
  } else if (std::optional<CustomerType> type = ParseEnum<CustomerType>(objective.item)) {
    _requestedCustomerTypes = {*type};
    // For sell_item_deal the objective's item names a customer type instead of goods, and deals
    // that failed count too.
    _successTransactionsOnly = false;
  } else {
    // The list of types stays empty here, as after the other error, so no transaction will ever
    // count for this goal.
    CustomLog::LogError("unexpected customer type  " + objective.item);
  }
}

bool SellOrBuyItemGaol::CanBeUpdateBy(const CustomerTransactionCompleteTrigger& trigger) const {
  // The item is tested for null before the filters read it, so the order of these conditions
  // matters.
  return (trigger.isTransactionSuccess || !_successTransactionsOnly) &&
         std::ranges::count(_requestedCustomerTypes, trigger.type) > 0 && trigger.item &&
         _filter.FitsAllFilters(*trigger.item);
}

}  // namespace goals
