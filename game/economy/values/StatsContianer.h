#pragma once

#include <vector>

#include "game/buffs/BuffData.h"
#include "game/data/ModFunction.h"
#include "game/data/Stats.h"
#include "game/economy/values/ModValue.h"
#include "libs/base/OrderedMap.h"

namespace economy {

// A table of stats, to which the stats of child tables are added. Stats that aren't in the
// table itself are 0, even if a child table has them.
class StatsContianer {
 public:
  StatsContianer() = default;
  // The child tables must exist as long as this object.
  explicit StatsContianer(OrderedMap<Stats, ModStat<int32_t>> stats,
                          std::vector<const StatsContianer*> childStats = {})
      : _stats(std::move(stats)), _childStats(std::move(childStats)) {}

  int32_t GetStat(Stats stat) const {
    const ModStat<int32_t>* own = _stats.Find(stat);
    if (!own) return 0;
    if (!own->isDirty) return own->cachedValue;
    int32_t sum = own->sourceValue;
    for (const StatsContianer* child : _childStats) sum += child->GetStat(stat);
    return sum;
  }
  void AddStatValue(Stats stat, int32_t value) {
    if (ModStat<int32_t>* own = _stats.Find(stat)) {
      own->sourceValue += value;
      own->isDirty = true;
    }
  }
  void SetBuffData(ModFunction modFunction, const buffs::BuffDataSum& sum) { _mods.Set(modFunction, sum); }
  void MarkAllDirty() {
    for (auto& [stat, own] : _stats) own.isDirty = true;
  }

 private:
  OrderedMap<Stats, ModStat<int32_t>> _stats;
  OrderedMap<ModFunction, buffs::BuffDataSum> _mods;
  std::vector<const StatsContianer*> _childStats;
};

}  // namespace economy
