#pragma once

#include <memory>
#include <string_view>

#include "game/goals/quests/Quest.h"

namespace goals {

class IQuestService {
 public:
  virtual ~IQuestService() = default;

  // Null when the player doesn't have it now.
  virtual std::shared_ptr<Quest> GetQuest(std::string_view ident) const = 0;
  // Also one of long ago.
  virtual bool IsQuestCompleted(std::string_view ident) const = 0;
  virtual bool HasQuestWithTag(std::string_view tag) const = 0;
};

}  // namespace goals
