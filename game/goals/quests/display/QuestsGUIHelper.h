#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "game/data/Rarity.h"

namespace data {
struct Reward;
}
namespace payloads {
struct QuestObjective;
}

namespace goals {

class IGoal;
class Quest;

// Texts, progress values and rarities with which quests are shown.
struct QuestsGUIHelper {
  static constexpr std::string_view MultitaskTitle = "quest/quest/{0}/title",
                                    QuestObjectiveDescription = "quest/objective/{0}/title",
                                    QuestObjectiveDescriptionWithGoal = "quest/objective/{0}/many/title";

  static std::string GetLocalizedTitle(const Quest& quest);
  // The objective's localised text, from its own key or the key for its type. The text contains the goal as
  // {0}, and the results of the next two functions as {1} and {2}. With `forceNotUseGoalValue`, the type's
  // key for a goal of 1 is used, even if the goal is higher.
  static std::string GetLocalizedDescription(const QuestObjective& questObjective,
                                             bool forceNotUseGoalValue = false,
                                             std::string_view customObjectiveDescriptionKey = {});
  static std::string GetQuestObjectiveLocalizedNameInjection(const QuestObjective& questObjective);
  static std::string GetCustomInjectValueForObjectiveTitle(const QuestObjective& questObjective);
  static std::string GetSubtaskLocalizedDescription(const QuestObjective& questObjective) {
    return GetLocalizedDescription(questObjective, true);
  }

  // The current and maximum value for a progress bar like "3/5". For the strategies `less` and `more`, these
  // are the steps that were made and that are needed.
  static std::pair<int32_t, int32_t> ConvertToProgressBarProgress(const IGoal& goal);

  static std::optional<Rarity> TryGetQuestRewardRarity(const Reward& reward);
  static std::optional<Rarity> TryGetQuestIconRarity(const Quest& quest);
};

}  // namespace goals
