/*
 * Works out the progress of furniture and building objectives from the current state of the shop
 * and the town. The functions are static and need just the objective, so they can be called
 * without a goal. The furniture goals call them again for each trigger that counts, while the
 * building goals take their progress from the trigger.
 */
#include "game/goals/objectives/BuildingGoals.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemsFilter.h"
#include "game/town/ITownBuildingsService.h"

namespace goals {

namespace {

shop::IMapItemManager& Furniture() { return TheGame::ioc().Require<shop::IMapItemManager>(); }

// Null if the town has no building with this ident; the callers then count 0.
Ref<town::ITownBuilding> BuildingOf(const QuestObjective& objective) {
  return TheGame::ioc().Require<town::ITownBuildingsService>().TryGetBuilding(objective.item);
}

}  // namespace

int32_t QuestPlaceMapItemGoal::CalculateCurrentProgress(const QuestObjective& objective) {
  return int32_t(Furniture().GetMapItems(shop::MapItemsFilter(objective.filters)).size());
}

int32_t QuestMapItemMinLevelGoal::CalculateCurrentProgress(const QuestObjective& objective) {
  int32_t highest = 0;
  // An item found by the tag counts only if its own ident matches as well. Levels 2, 5 and 3 give
  // 5; no such item gives 0.
  for (const shop::MapItemOnGridPtr& item : Furniture().GetMapItemByTag(objective.item))
    if (item->wrapper && item->wrapper->ident() == objective.item)
      highest = std::max(highest, item->wrapper->currentLvl());
  return highest;
}

bool QuestMapItemMinLevelGoal::CanBeUpdateBy(const MapItemLevelChangedTrigger& trigger) const {
  return trigger.mapItem && trigger.mapItem->ident() == objective().item;
}

int32_t BuildingUnlockGoal::CalculateCurrentProgress(const QuestObjective& objective) {
  Ref<town::ITownBuilding> building = BuildingOf(objective);
  // Both conditions are needed: a working building that wasn't purchased still counts as 0.
  return building && building->state() == town::TownBuildingState::Working && building->purchased() ? 1 : 0;
}

void BuildingUnlockGoal::TickTack() {
  // The progress is tested first, so the building is no longer looked up in each frame once the
  // goal has counted it. Dispatching the trigger, instead of setting the progress here, takes the
  // same path as an ordinary unlock.
  if (currentProgress() == 0 && CalculateCurrentProgress(objective()) == 1)
    TheGame::ioc().Require<IRKCommandDispatcher>().DispatchCommand(
        BuildingUnlockTrigger{.buildingId = objective().item});
}

int32_t TownBuildingMinLevelGoal::CalculateCurrentProgress(const QuestObjective& objective) {
  Ref<town::ITownBuilding> building = BuildingOf(objective);
  return building ? building->level() : 0;
}

}  // namespace goals
