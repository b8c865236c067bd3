/*
 * Sorts the prestige levels by goal after reading, so that both searches can rely on ascending
 * goals.
 */
#include "game/data/player/IPrestigeLibrary.h"

#include <algorithm>

namespace data {

void PrestigeDictTemplate::AfterRead() {
  for (const auto& [name, level] : levels) byGoal.push_back(level);
  std::ranges::stable_sort(byGoal, {}, &PrestigeLevel::goal);
}

const PrestigeLevel* IPrestigeLibrary::GetLevelForPrestige(int32_t currentPrestige) const {
  const std::vector<PrestigeLevel>& levels = template_().byGoal;
  if (levels.empty()) return nullptr;
  const PrestigeLevel* next = GetNextLevelForPrestige(currentPrestige);
  // With the goals 0, 100 and 300, a prestige of 150 has 300 as its next goal, so the level before
  // that, 100, is returned. From 300 on there is no next level, and the last one is returned.
  return !next ? &levels.back() : next == &levels.front() ? next : next - 1;
}

const PrestigeLevel* IPrestigeLibrary::GetNextLevelForPrestige(int32_t currentPrestige) const {
  for (const PrestigeLevel& level : template_().byGoal)
    if (level.goal > currentPrestige) return &level;
  return nullptr;
}

}  // namespace data
