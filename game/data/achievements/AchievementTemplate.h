#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/Reward.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// For some achievements, the description's number is one of these values.
struct AchievementAdditionalData {
  std::string tags;
  int32_t tier = 0, count = 0;
  FIELDS(tags, tier, count)
};

struct AchievementGoalData {
  std::string type;  // what is counted, for example "open_blueprint"
  int32_t goal = 0;
  int32_t client = 0;
  Json args;
  FIELDS(type, goal, client, args)

  // The parsed `args` of the types "open_blueprint" and "finish_single_dungeon_hazards".
  std::optional<AchievementAdditionalData> additionalData;
};

struct AchievementTemplate : LibraryEntry {
  struct ClientData {
    std::string group;
    int32_t priority = 0;  // within the group
    std::string title, description;
    // The player is notified each time his progress has grown by this many percent.
    std::optional<int32_t> progress_chunk_size_percents;
    bool show_progress_start = false;
    FIELDS(group, priority, title, description, progress_chunk_size_percents, show_progress_start)
  };

  ClientData client;
  std::vector<Reward> rewards;
  AchievementGoalData objective;
  FIELDS(client, rewards, objective)

  void AfterRead();
};

struct AchievementGroupTemplate : LibraryEntry {
  struct ClientData {
    std::string title, icon;
    int32_t priority = 0;
    FIELDS(title, icon, priority)
  };

  ClientData client;
  FIELDS(client)
};

}  // namespace data
