#pragma once

#include "core/commands/payloads/quests/QuestObjective.h"
#include "libs/base/Namespaces.h"

namespace quests_gui {

// The way from an objective to the place where it is worked at.
struct QuestWays {
  // Opens the window for it, or says how it is done.
  static void Lead(const QuestObjective& objective);
};

}  // namespace quests_gui
