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

// The texts, the progress and the rarity that windows show of a quest.
struct QuestsGUIHelper {
  static constexpr std::string_view MultitaskTitle = "quest/quest/{0}/title",
                                    QuestObjectiveDescription = "quest/objective/{0}/title",
                                    QuestObjectiveDescriptionWithGoal = "quest/objective/{0}/many/title";

  static std::string GetLocalizedTitle(const Quest& quest);
  // Returns the text that describes an objective. If `customObjectiveDescriptionKey` is empty, the
  // objective's own text is used or, if it has none, the text for its type. Each type has one text for a
  // target of 1 and another for higher targets. With `forceNotUseGoalValue`, the text for a target of 1 is
  // always used. In the text, {0} is replaced by the target, {1} by the result of
  // GetQuestObjectiveLocalizedNameInjection, and {2} by the result of GetCustomInjectValueForObjectiveTitle.
  static std::string GetLocalizedDescription(const QuestObjective& questObjective,
                                             bool forceNotUseGoalValue = false,
                                             std::string_view customObjectiveDescriptionKey = {});
  static std::string GetQuestObjectiveLocalizedNameInjection(const QuestObjective& questObjective);
  static std::string GetCustomInjectValueForObjectiveTitle(const QuestObjective& questObjective);
  static std::string GetSubtaskLocalizedDescription(const QuestObjective& questObjective) {
    return GetLocalizedDescription(questObjective, true);
  }

  // The current and the maximum value for a progress bar like "3/5". For GoalStrategy::less and
  // GoalStrategy::more, these values are the change of the progress since the start, and the change that is
  // needed to achieve the goal.
  static std::pair<int32_t, int32_t> ConvertToProgressBarProgress(const IGoal& goal);

  static std::optional<Rarity> TryGetQuestRewardRarity(const Reward& reward);
  static std::optional<Rarity> TryGetQuestIconRarity(const Quest& quest);
};

}  // namespace goals
