#pragma once

#include <optional>

#include "game/buffs/BuffData.h"
#include "game/data/heroes/BuffTemplate.h"
#include "game/town/ITownBuilding.h"

namespace data {
struct IndustryFactory;
}
namespace dungeons {
class DungeonRoom;
}
namespace player {
class Worker;
}

// What a building's levels give. It is derived from the buffs that the levels activate.
namespace town_gui {

struct BuildingLevelInformationWrapper {
  int32_t level = 0;  // the level that activates the buff
  buffs::BuffData buffData;
  const BuffTemplate* buffTemplate = nullptr;  // null if the game's data doesn't contain the buff

  ModFunction function() const { return buffTemplate ? buffTemplate->func_name : ModFunction::none; }
};
using LevelInfo = std::optional<BuildingLevelInformationWrapper>;

// Returns the first buff of this level or, if it has none, of the nearest lower level that has one. If
// `factory` is set, only buffs for that factory count.
LevelInfo ExtractLevelInfo(const ITownBuilding& building, int32_t level, std::string_view factory = {});
// Whether the buffs come from different levels.
inline bool Differ(const LevelInfo& a, const LevelInfo& b) {
  return (a ? a->level : 0) != (b ? b->level : 0);
}

// ---- factories
// Returns the milliseconds for one unit, with no buff except the building's.
double ProductionTimeAt(const ITownBuilding& building, int32_t level, const IndustryFactory& factory);
double PerMinute(double productionTime);  // rounded to one decimal

// ---- numbers: the guild's size, the heroes' highest level
// Returns the number without any buff. The buff in `first` tells which number is meant. If `first` is none,
// the buff in `second` tells it.
double GetOriginalValue(const LevelInfo& first, const LevelInfo& second);
double BuffedValue(double original, const LevelInfo& info);

// ---- the highest level that the worker can reach while the building has this level
int32_t WorkerLevelCap(const player::Worker& worker, int32_t buildingLevel);
const player::Worker* WorkerOf(const ITownBuilding& building);  // the building's first worker, or null

// ---- dungeons
// Returns the first room in the filters of a buff for the heroes' rest, or null if there is none. Logs an
// error if the buff names no room, unless `quietly` is set.
const dungeons::DungeonRoom* RoomOf(const BuffTemplate& buff, bool quietly = false);
std::string ReagentOf(const BuffTemplate& buff);
// Returns the amount of the buff as a text. For reagents, the flat part is shown in percent.
std::string BuffText(const BuildingLevelInformationWrapper& info);
// Counts the different buffs for reagents, or for groups of rooms, up to the building's current level.
int32_t CountBonusesSoFar(const ITownBuilding& building, ModFunction function);

}  // namespace town_gui
