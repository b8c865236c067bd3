#pragma once

#include <optional>
#include <string>

#include "core/commands/payloads/quests/QuestPayloads.h"
#include "game/data/Rarity.h"

namespace goals {

class Quest;

// What a small view shows of a quest, as it was at one moment.
struct QuestInfo {
  QuestInfo() = default;
  explicit QuestInfo(const Quest& quest);

  std::string ident;
  QuestType questType = QuestType::common;
  std::string title;
  bool isComplete = false;
  int32_t currentProgress = 0, maxProgress = 0;  // a quest of several tasks counts those
  std::optional<Rarity> rarity;
  std::optional<QuestObjective> objective;  // the first
  QuestData::ClientData clientData;
};

}  // namespace goals
