/*
 * Produces the texts shown for a bounty task, and builds a task from a quest. The texts come from
 * keys made out of the task's type, into which Localized puts values from the task's filters or
 * objective. The functions keep no state of their own.
 */
#include "game/guild/bounty/BountyBoardUtils.h"

#include "core/localisation/Localized.h"
#include "game/data/FilterValues.h"
#include "game/data/LocalizationUtils.h"
#include "game/goals/quests/Quest.h"
#include "game/goals/quests/display/QuestsTextGuiHelpers.h"
#include "libs/logging/CustomLog.h"

namespace guild {
namespace {

using goals::QuestsTextGuiHelpers;
using localisation::Localized;

// {0} becomes the task's type, so a new BountyType needs a text under both patterns.
constexpr char TYPE_LOCALE[] = "bounty_board/type/{0}/title",
               FULL_DESC_LOCALE[] = "bounty_board/objective/{0}/title";

}  // namespace

std::string BountyBoardUtils::GetTitleLocale(const GuildBountyTask& task) {
  // Only craft_item tasks name a kind of item in the title. For other types, or without a "type"
  // filter, the argument stays empty.
  std::string type = task.bountyTaskType() == BountyType::craft_item ? FirstOf(task.filters(), "type") : "";
  return Localized(Format(TYPE_LOCALE, task.bountyTaskType()),
                   type.empty() ? "" : Localized(LocalizationUtils::GetInventoryItemTypeKey(type)));
}

std::string BountyBoardUtils::GetObjectiveLocale(const GuildBountyTask& task) {
  const QuestObjective& objective = task.bountyQuestObjective();
  std::string subject, tier;
  switch (task.bountyTaskType()) {
    case BountyType::craft_item:
      subject = QuestsTextGuiHelpers::GetItemTitle(objective);
      break;
    case BountyType::dungeon_run_win:
      subject = QuestsTextGuiHelpers::GetDungeonTitle(objective.filters);
      break;
    case BountyType::collect_reagent:
      subject = QuestsTextGuiHelpers::GetReagentTitle(objective);
      break;
    case BountyType::discount_tier:
    case BountyType::surcharge_tier:
      // A missing tier is logged, but the text is still made, with an empty tier.
      tier = FirstOf(objective.filters, "min_tier");
      if (tier.empty())
        CustomLog::LogError(
            Format("BountyBoardUtils.GetObjectiveLocale: task {0} {1} objective {2} {3} filters dont "
                   "contains min_tier",
                   task.id(), task.bountyTaskType(), objective.ident, objective.type));
      break;
    default:
      break;
  }
  // The arguments keep the same order for every type: goal, subject, tier. Those that a type
  // doesn't use are empty, so the positions in the translations stay valid.
  return Localized(Format(FULL_DESC_LOCALE, task.bountyTaskType()), objective.goal, subject, tier);
}

// The quest has no task id, so the largest uint32_t takes its place. Tasks made here all share
// that id, and quest_id tells them apart. A quest without bounty data gets default values, and one
// without an objective gets a goal of 0. Nothing here checks that the quest is finished; that is
// up to the caller.
BountyTaskPtr BountyBoardUtils::CreateCompletedFromQuest(const goals::Quest& quest, int64_t userId) {
  auto shown = quest.data().client.bounty_quest_data.value_or(QuestData::BountyBoardClientData());
  const QuestObjective* first = quest.firstObjective();
  auto task = std::make_shared<GuildBountyTask>(
      std::numeric_limits<uint32_t>::max(),
      RKBountyTask{.client_data = {.main_icon = shown.main_icon},
                   .objective = QuestObjective{.goal = first ? first->goal : 0},
                   .assigned = userId,
                   .rewards = quest.rewards(),
                   .milestone_points = shown.milestone_points,
                   .quest_id = quest.ident()});
  task->MarkCompleted();
  return task;
}

}  // namespace guild
