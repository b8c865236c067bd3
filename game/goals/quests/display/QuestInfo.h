#pragma once

#include <optional>
#include <string>

#include "core/commands/payloads/quests/QuestPayloads.h"
#include "game/data/Rarity.h"

namespace goals {

class Quest;

// A copy of a quest's data for small views. It isn't updated.
struct QuestInfo {
  QuestInfo() = default;
  explicit QuestInfo(const Quest& quest);

  std::string ident;
  QuestType questType = QuestType::common;
  std::string title;
  bool isComplete = false;
  // The first objective's progress and target; for multi_task, the numbers of met and of all objectives.
  int32_t currentProgress = 0, maxProgress = 0;
  std::optional<Rarity> rarity;
  std::optional<QuestObjective> objective;  // the first objective
  QuestData::ClientData clientData;
};

}  // namespace goals
