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

// The texts, the progress and the rarity with which quests are shown.
struct QuestsGUIHelper {
  static constexpr std::string_view MultitaskTitle = "quest/quest/{0}/title",
                                    QuestObjectiveDescription = "quest/objective/{0}/title",
                                    QuestObjectiveDescriptionWithGoal = "quest/objective/{0}/many/title";

  static std::string GetLocalizedTitle(const Quest& quest);
  // The text that describes an objective: from `customObjectiveDescriptionKey` or, if that is empty, from
  // the objective itself or its type. Each type has one text for a target of 1, which `forceNotUseGoalValue`
  // always chooses, and one for higher targets. In the text, {0} is the target, {1} the result of
  // GetQuestObjectiveLocalizedNameInjection, and {2} that of GetCustomInjectValueForObjectiveTitle.
  static std::string GetLocalizedDescription(const QuestObjective& questObjective,
                                             bool forceNotUseGoalValue = false,
                                             std::string_view customObjectiveDescriptionKey = {});
  static std::string GetQuestObjectiveLocalizedNameInjection(const QuestObjective& questObjective);
  static std::string GetCustomInjectValueForObjectiveTitle(const QuestObjective& questObjective);
  static std::string GetSubtaskLocalizedDescription(const QuestObjective& questObjective) {
    return GetLocalizedDescription(questObjective, true);
  }

  // The current and the maximum value for a progress bar like "3/5". For GoalStrategy::less and
  // GoalStrategy::more, these are the change since the start, and the change that is needed.
  static std::pair<int32_t, int32_t> ConvertToProgressBarProgress(const IGoal& goal);

  static std::optional<Rarity> TryGetQuestRewardRarity(const Reward& reward);
  static std::optional<Rarity> TryGetQuestIconRarity(const Quest& quest);
};

}  // namespace goals
