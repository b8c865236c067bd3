#pragma once

#include <vector>

#include "game/data/MilestoneData.h"

namespace data {

// A table of levels by their numbers. TryGetLevelData returns null for a level that isn't in the data. For
// the special members of a hero's or building's level, use the GetByLevel of its template.
class LevelList {
 public:
  LevelList() = default;
  template <std::derived_from<MilestoneData> Level>
  static LevelList FromDictData(const OrderedMap<int32_t, Level>& levels) {
    LevelList list;
    for (const auto& [number, level] : levels) list.Set(number, level);
    return list;
  }

  // The highest level's number plus one.
  int32_t count() const { return int32_t(_levels.size()); }
  const MilestoneData* TryGetLevelData(int32_t level) const {
    return level >= 0 && level < count() ? _levels[size_t(level)] : nullptr;
  }
  const MilestoneData* TryGetLevelAfter(int32_t level) const {
    return level < count() ? TryGetLevelData(level + 1) : nullptr;
  }
  bool ContainsLevel(int32_t level) const { return TryGetLevelData(level) != nullptr; }

 private:
  void Set(int32_t number, const MilestoneData& level);

  std::vector<const MilestoneData*> _levels;
};

}  // namespace data
