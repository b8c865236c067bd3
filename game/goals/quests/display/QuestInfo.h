#pragma once

#include <optional>
#include <string>

#include "core/commands/payloads/quests/QuestPayloads.h"
#include "game/data/Rarity.h"

namespace goals {

class Quest;

// A copy of the data that small views show of a quest. The copy doesn't follow later changes of the quest.
struct QuestInfo {
  QuestInfo() = default;
  explicit QuestInfo(const Quest& quest);

  std::string ident;
  QuestType questType = QuestType::common;
  std::string title;
  bool isComplete = false;
  // For a quest of the type multi_task, these are the numbers of achieved and of all objectives. For other
  // quests, they are the progress and the target of the first objective.
  int32_t currentProgress = 0, maxProgress = 0;
  std::optional<Rarity> rarity;
  std::optional<QuestObjective> objective;  // the first objective
  QuestData::ClientData clientData;
};

}  // namespace goals
