#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/data/library/ISingleDict.h"
#include "libs/base/Records.h"

namespace data {

// A degree of the shop's fame.
struct PrestigeLevel {
  int32_t customers_count = 0;  // added to the shop's limit
  int32_t goal = 0;             // the prestige at which it begins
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

  // The highest level reached, or else the first. Null only when there are no levels.
  const PrestigeLevel* GetLevelForPrestige(int32_t currentPrestige) const;
  // Null at the top.
  const PrestigeLevel* GetNextLevelForPrestige(int32_t currentPrestige) const;
};

}  // namespace data
