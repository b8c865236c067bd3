#pragma once

#include <string>
#include <vector>

#include "game/data/MilestoneData.h"
#include "game/data/items/ClientData.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// A worker of the town, who gains experience with every craft that needs him.
struct WorkerTemplate : LibraryEntry {
  int32_t default_level_cap = 0;
  std::string ident;
  OrderedMap<int32_t, MilestoneData> levels;
  std::vector<std::string> buildings;
  ClientData client;
  FIELDS(default_level_cap, ident, levels, buildings, client)

  void AfterRead() { PrepareLevels(levels); }
};

}  // namespace data
