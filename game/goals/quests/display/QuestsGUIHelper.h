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

// The words, bars and frames with which every view shows a quest.
struct QuestsGUIHelper {
  static constexpr std::string_view MultitaskTitle = "quest/quest/{0}/title",
                                    QuestObjectiveDescription = "quest/objective/{0}/title",
                                    QuestObjectiveDescriptionWithGoal = "quest/objective/{0}/many/title";

  static std::string GetLocalizedTitle(const Quest& quest);
  // The objective's text, by its own key or that of its type, with the goal for {0} and the next two for {1}
  // and {2}.
  static std::string GetLocalizedDescription(const QuestObjective& questObjective,
                                             bool forceNotUseGoalValue = false,
                                             std::string_view customObjectiveDescriptionKey = {});
  static std::string GetQuestObjectiveLocalizedNameInjection(const QuestObjective& questObjective);
  static std::string GetCustomInjectValueForObjectiveTitle(const QuestObjective& questObjective);
  static std::string GetSubtaskLocalizedDescription(const QuestObjective& questObjective) {
    return GetLocalizedDescription(questObjective, true);
  }

  // The two numbers of a progress bar like "3/5". When the goal is to fall below a number or rise above it,
  // they count the steps until that is reached.
  static std::pair<int32_t, int32_t> ConvertToProgressBarProgress(const IGoal& goal);

  static std::optional<Rarity> TryGetQuestRewardRarity(const Reward& reward);
  static std::optional<Rarity> TryGetQuestIconRarity(const Quest& quest);
};

}  // namespace goals
