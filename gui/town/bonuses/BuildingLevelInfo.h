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

// The bonuses that a building gives at a level. They come from the buffs that its levels activate.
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
// The milliseconds for one unit, if only the building's buff affects the factory.
double ProductionTimeAt(const ITownBuilding& building, int32_t level, const IndustryFactory& factory);
double PerMinute(double productionTime);  // rounded to one decimal

// ---- the guild's size, and the highest level that heroes can reach
// The guild's size or the heroes' level without the buff that raises it. The buff is in `first` or, if that
// has none, in `second`. 0 for all other buffs.
double GetOriginalValue(const LevelInfo& first, const LevelInfo& second);
double BuffedValue(double original, const LevelInfo& info);

// ---- workers
// Returns the highest level that the worker can reach while his building has `buildingLevel`.
int32_t WorkerLevelCap(const player::Worker& worker, int32_t buildingLevel);
const player::Worker* WorkerOf(const ITownBuilding& building);  // the building's first worker, or null

// ---- dungeons
// The room of a dungeon after which `buff` shortens the heroes' rest, or null. Logs an error if the buff
// names no room or dungeon, unless `quietly` is set.
const dungeons::DungeonRoom* RoomOf(const BuffTemplate& buff, bool quietly = false);
std::string ReagentOf(const BuffTemplate& buff);
// Returns the amount of the buff as a text. Amounts for reagents are shown in percent.
std::string BuffText(const BuildingLevelInformationWrapper& info);
// Counts the reagents or dungeons for which the building now gives this kind of bonus, for example
// `buff_dungeon_rest` for a shorter rest.
int32_t CountBonusesSoFar(const ITownBuilding& building, ModFunction function);

}  // namespace town_gui
