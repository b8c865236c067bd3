#pragma once

#include <string>
#include <vector>

#include "core/commands/payloads/quests/QuestEnums.h"
#include "libs/base/Records.h"

namespace payloads {

// One objective of a quest or a bounty task, and the player's progress.
struct QuestObjective {
  using Type = QuestObjectiveType;
  struct ClientData {
    std::string description;
    FIELDS(description)
  };

  std::string category;  // what `item` is: "inv_item", "resource", …
  bool local = false;    // true: only what the player does during the quest counts
  bool completed = false;
  Type type = Type::unknown;
  int32_t goal = 0, start_value = 0;
  std::string item;
  int32_t counter = 0;                  // progress; ignored if the client can calculate it
  std::string ident = "default_ident";  // unique within its quest
  OrderedMap<std::string, std::vector<std::string>> filters;
  ClientData client;
  FIELDS(category, local, completed, type, goal, start_value, item, counter, ident, filters, client)
};

}  // namespace payloads
