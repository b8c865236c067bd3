/*
 * Provides the player's levels from the single record in dict/player.json and finds them by
 * number. PrepareLevels runs on each newly read template before it replaces the current one.
 */
#pragma once

#include <string_view>

#include "game/data/MilestoneData.h"
#include "game/data/library/ISingleDict.h"

namespace data {

struct PlayerLevelsTemplate {
  OrderedMap<int32_t, MilestoneData> levels;
  FIELDS(levels)

  void AfterRead() { PrepareLevels(levels); }
};

class IPlayerLevelsDict : public ISingleDict<PlayerLevelsTemplate> {
 public:
  static constexpr std::string_view dictName = "player";

  // After an update of the file, a new call returns the new levels, while a reference kept from
  // before still shows the old ones.
  const OrderedMap<int32_t, MilestoneData>& levels() const { return template_().levels; }
  // Null if there is no such level.
  const MilestoneData* GetMileStone(int32_t level) const { return levels().Find(level); }
};

}  // namespace data
