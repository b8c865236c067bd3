/*
 * Turns crafting, talent and inventory triggers into goal progress in two ways. Crafting goals add
 * what each accepted trigger brings, while the inventory goals ignore the trigger's content and
 * recount the stock through the inventory manager. A crafting trigger must pass CanBeUpdateBy
 * first, because the update relies on the item that was found there.
 */
#include "game/goals/objectives/GoodsGoals.h"

#include "game/craft/blueprints/BlueprintItem.h"
#include "game/craft/talents/ISkillTreeManager.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "libs/base/Clock.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace goals {

namespace {

const inventory::InventoryItem* CraftedGoods(const FreeSlotTrigger& trigger) {
  if (!trigger.blueprint || trigger.blueprint->product().type != ProductType::inv_item) return nullptr;
  return dynamic_cast<const inventory::InventoryItem*>(trigger.craftedItem.get());
}

inventory::IInventoryManager& Inventory() { return TheGame::ioc().Require<inventory::IInventoryManager>(); }

}  // namespace

bool CraftItemGoalBase::CanBeUpdateBy(const FreeSlotTrigger& trigger) const {
  const inventory::InventoryItem* item = CraftedGoods(trigger);
  return item && _filter.FitsAllFilters(*item);
}

void CraftItemSoftPriceGaol::UpdateCurrentProgress(const FreeSlotTrigger& trigger) {
  // CraftedGoods isn't checked for null here, so the trigger must already be accepted by
  // CanBeUpdateBy. The amount is widened before multiplying; 3 pieces at a price of 250 add 750.
  AddProgress(int64_t(trigger.amount) * CraftedGoods(trigger)->softPrice());
}

// ---- talents

int32_t SkillTreeLevelGoal::CalculateCurrentProgress(std::string_view treeIdent) {
  return ToInt32(TheGame::ioc().Require<craft::ISkillTreeManager>().GetSummaryTreeLevels(treeIdent));
}

void SkillTreeLevelGoal::OnAchieved() {
  CustomLog::Log("Achieved goal SkillTreeLevelGoal, tree : " + _treeIdent);
}

// ---- the inventory

void InvItemsCountGoal::UpdateCurrentProgress(const InvItemsCountTrigger&) {
  // The exchange stores the current frame and returns the previous one. With triggers in frames 7,
  // 7 and 8, the second is skipped.
  if (std::exchange(_lastFrame, TheClock().frame()) != TheClock().frame())
    SetProgress(Inventory().GetItemsCount());
}

InvItemsWithSelectedRarityCountGoal::InvItemsWithSelectedRarityCountGoal(
    const QuestObjectiveGaolRequirements& requirements, GoalStrategy strategy)
    : TickingGoal(requirements, strategy), _lastTime(TheClock().time()) {}

int32_t InvItemsWithSelectedRarityCountGoal::CalculateCurrentProgress(const QuestObjective& objective) {
  // Summed as a double, so that many large stacks can't overflow an int32_t before the conversion.
  double count = 0;
  for (const auto& stack : Inventory().GetStacksFor(inventory::InventoryFilter(objective.filters)))
    count += stack->count;
  return ToInt32(count);
}

void InvItemsWithSelectedRarityCountGoal::UpdateCurrentProgress(const InvItemsCountTrigger&) {
  if (std::exchange(_lastFrame, TheClock().frame()) != TheClock().frame())
    SetProgress(CalculateCurrentProgress(objective()));
}

void InvItemsWithSelectedRarityCountGoal::TickTack() {
  if (TheClock().time() - _lastTime < RecountPeriod) return;
  _lastTime = TheClock().time();
  int32_t count = CalculateCurrentProgress(objective());
  // A recount that doesn't achieve the goal is dropped and leaves the progress as it was.
  if (!CheckAchievedInternal(count)) return;
  SetProgress(count);
  FireEventsIfAchieved();
}

}  // namespace goals
