#pragma once

#include <memory>
#include <optional>
#include <string>

#include "core/commands/BaseGoalTriggerCommand.h"
#include "core/commands/payloads/quests/QuestObjective.h"
#include "core/commands/payloads/shop/CustomerEnums.h"
#include "core/commands/payloads/shop/CustomerItem.h"

namespace customers {
class Visitor;
}
namespace inventory {
class InventoryItem;
}

// Triggers for goals about deals with customers.
namespace payloads {

// The player has haggled, chatted or suggested an item, or a customer has chosen an item.
struct CustomerActionTrigger : BaseGoalTriggerCommand<"goal.trigger.customer.action"> {
  CustomerActionType action = CustomerActionType::unknown;
  bool isSuccess = false;
  std::optional<CustomerItem> actionItem;  // only for haggling
};

// A deal was made or cancelled.
struct CustomerTransactionCompleteTrigger
    : BaseGoalTriggerCommand<"goal.trigger.customer.transaction.complete"> {
  std::shared_ptr<customers::Visitor> customer;
  bool isTransactionSuccess = false;
  std::shared_ptr<inventory::InventoryItem> item;
  int32_t itemCount = 0;
  CustomerType type = CustomerType::unknown;
};

struct QuestDealTransactionCompleteTrigger
    : BaseGoalTriggerCommand<"goal.trigger.ques.transaction.complete"> {
  std::string questIdent;
  bool isTransactionSuccess = false;
  QuestObjective questObjective;
};

}  // namespace payloads
