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

// Functions that tell which bonuses a building gives at a level. The bonuses come from the buffs that the
// building's levels activate.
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
// Returns how many milliseconds the factory needs to produce one unit if only the building's buff affects it.
double ProductionTimeAt(const ITownBuilding& building, int32_t level, const IndustryFactory& factory);
double PerMinute(double productionTime);  // rounded to one decimal

// ---- the guild's size, and the highest level that heroes can reach
// A buff can raise the guild's maximum size or the highest level of heroes. Returns this size or level
// without the buff, and 0 for all other buffs. The buff is taken from `first` or, if `first` has none, from
// `second`.
double GetOriginalValue(const LevelInfo& first, const LevelInfo& second);
double BuffedValue(double original, const LevelInfo& info);

// ---- workers
// Returns the highest level that the worker can reach while his building has `buildingLevel`.
int32_t WorkerLevelCap(const player::Worker& worker, int32_t buildingLevel);
const player::Worker* WorkerOf(const ITownBuilding& building);  // the building's first worker, or null

// ---- dungeons
// `buff` shortens the heroes' rest after they have visited a certain room of a dungeon. Returns this room, or
// null if it isn't found. If the room's or the dungeon's name is missing in the buff's data, logs an error.
// With `quietly`, doesn't log this error.
const dungeons::DungeonRoom* RoomOf(const BuffTemplate& buff, bool quietly = false);
std::string ReagentOf(const BuffTemplate& buff);
// Returns the amount of the buff as a text. Amounts for reagents are shown in percent.
std::string BuffText(const BuildingLevelInformationWrapper& info);
// Counts the reagents or dungeons for which the building gives a bonus at its current level. `function` is
// the kind of bonus that is counted, for example `buff_dungeon_rest` for a shorter rest after a dungeon.
int32_t CountBonusesSoFar(const ITownBuilding& building, ModFunction function);

}  // namespace town_gui
