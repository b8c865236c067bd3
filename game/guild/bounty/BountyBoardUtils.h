#pragma once

#include <string>

#include "game/guild/bounty/GuildBountyTask.h"

namespace goals {
class Quest;
}

namespace guild {

struct BountyBoardUtils {
  // GetTitleLocale and GetObjectiveLocale return localised texts, not keys.
  static std::string GetTitleLocale(const GuildBountyTask& task);
  static std::string GetObjectiveLocale(const GuildBountyTask& task);
  // Makes a task for the board out of a finished quest whose rewards aren't claimed yet.
  static BountyTaskPtr CreateCompletedFromQuest(const goals::Quest& quest, int64_t userId);
};

}  // namespace guild
