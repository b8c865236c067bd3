#pragma once

#include "core/commands/payloads/goals/CustomerTriggers.h"
#include "game/goals/objectives/ObjectiveGoal.h"
#include "game/inventory/goods/InventoryFilter.h"

// Goals of quest objectives about deals with customers. The objective's type determines which of the player's
// actions count.
namespace goals {

class CustomerActionGaol final : public ObjectiveGoal<CustomerActionTrigger> {
 public:
  using ObjectiveGoal::ObjectiveGoal;

 private:
  bool CanBeUpdateBy(const CustomerActionTrigger& trigger) const override;
  void UpdateCurrentProgress(const CustomerActionTrigger&) override { AddProgress(1); }
};

// Counts surcharges or discounts on certain goods.
class CustomerChangePriceActionForItemWithTierGaol final : public ObjectiveGoal<CustomerActionTrigger> {
 public:
  using ObjectiveGoal::ObjectiveGoal;

 private:
  bool CanBeUpdateBy(const CustomerActionTrigger& trigger) const override;
  void UpdateCurrentProgress(const CustomerActionTrigger&) override { AddProgress(1); }

  inventory::InventoryFilter _filter{objective().filters};
};

class SellOrBuyItemGaol final : public Goal<CustomerTransactionCompleteTrigger> {
 public:
  explicit SellOrBuyItemGaol(const QuestObjectiveGaolRequirements& requirements);

 private:
  bool CanBeUpdateBy(const CustomerTransactionCompleteTrigger& trigger) const override;
  void UpdateCurrentProgress(const CustomerTransactionCompleteTrigger& trigger) override {
    AddProgress(trigger.itemCount);
  }

  inventory::InventoryFilter _filter;
  std::vector<CustomerType> _requestedCustomerTypes;
  bool _successTransactionsOnly = true;
};

// Achieved when the player has made the deal with the customer whom a quest has sent to the shop.
class QuestDealGoal final : public Goal<QuestDealTransactionCompleteTrigger> {
 public:
  QuestDealGoal(std::string questIdent, const QuestObjectiveGaolRequirements& requirements)
      : Goal(requirements),
        _questIdent(std::move(questIdent)),
        _objectiveIdent(requirements.questObjective.ident) {}

 private:
  bool CanBeUpdateBy(const QuestDealTransactionCompleteTrigger& trigger) const override {
    return trigger.isTransactionSuccess && trigger.questIdent == _questIdent &&
           trigger.questObjective.ident == _objectiveIdent;
  }
  void UpdateCurrentProgress(const QuestDealTransactionCompleteTrigger&) override { AddProgress(1); }

  std::string _questIdent, _objectiveIdent;
};

}  // namespace goals
