#pragma once

#include <string>
#include <vector>

#include "core/commands/payloads/quests/QuestEnums.h"
#include "libs/base/Records.h"

namespace payloads {

// One thing that a quest or a bounty task wants done, and how far it has come.
struct QuestObjective {
  using Type = QuestObjectiveType;
  struct ClientData {
    std::string description;
    FIELDS(description)
  };

  std::string category;  // what `item` is: "inv_item", "resource", …
  bool local = false;    // it counts from `counter`, not from all that the player has done
  bool completed = false;
  Type type = Type::unknown;
  int32_t goal = 0, start_value = 0;
  std::string item;
  int32_t counter = 0;
  std::string ident = "default_ident";  // within its quest
  OrderedMap<std::string, std::vector<std::string>> filters;
  ClientData client;
  FIELDS(category, local, completed, type, goal, start_value, item, counter, ident, filters, client)
};

}  // namespace payloads
