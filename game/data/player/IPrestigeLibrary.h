#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/data/library/ISingleDict.h"
#include "libs/base/Records.h"

namespace data {

// A level of the shop's prestige.
struct PrestigeLevel {
  int32_t customers_count = 0;  // added to the limit of customers in the shop
  int32_t goal = 0;             // the prestige that is needed for this level
  FIELDS(customers_count, goal)
};

struct PrestigeDictTemplate {
  OrderedMap<std::string, PrestigeLevel> levels;
  FIELDS(levels)

  std::vector<PrestigeLevel> byGoal;
  void AfterRead();
};

class IPrestigeLibrary : public ISingleDict<PrestigeDictTemplate> {
 public:
  static constexpr std::string_view dictName = "prestige";

  // The highest level that the shop has reached with this prestige, or else the first one. Null if the data
  // has no levels.
  const PrestigeLevel* GetLevelForPrestige(int32_t currentPrestige) const;
  // Null if the highest level was reached.
  const PrestigeLevel* GetNextLevelForPrestige(int32_t currentPrestige) const;
};

}  // namespace data
