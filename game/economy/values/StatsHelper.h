#pragma once

#include <vector>

#include "game/data/Stats.h"

namespace economy {

// The stats of heroes, in the order in which windows show them.
struct StatsHelper {
  static std::vector<Stats> GetMainStats() { return {Stats::combat, Stats::perception, Stats::wits}; }
  static std::vector<Stats> GetAdditionalStats() { return {Stats::luck, Stats::stamina}; }
  static std::vector<Stats> GetAllStats() {
    return {Stats::combat, Stats::perception, Stats::wits, Stats::luck, Stats::stamina};
  }
};

}  // namespace economy
