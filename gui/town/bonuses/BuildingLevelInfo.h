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

// What a building's levels give, worked out from the buffs that they spawn.
namespace town_gui {

struct BuildingLevelInformationWrapper {
  int32_t level = 0;  // the level that spawns it
  buffs::BuffData buffData;
  const BuffTemplate* buffTemplate = nullptr;  // null when the data doesn't know it

  ModFunction function() const { return buffTemplate ? buffTemplate->func_name : ModFunction::none; }
};
using LevelInfo = std::optional<BuildingLevelInformationWrapper>;

// The first buff of this level, or of the nearest lower level that has one. With a factory, only that
// factory's buffs count.
LevelInfo ExtractLevelInfo(const ITownBuilding& building, int32_t level, std::string_view factory = {});
// Whether these two belong to different steps.
inline bool Differ(const LevelInfo& a, const LevelInfo& b) {
  return (a ? a->level : 0) != (b ? b->level : 0);
}

// ---- factories: milliseconds for a unit with the building's buff alone, and units in a minute, to a tenth
double ProductionTimeAt(const ITownBuilding& building, int32_t level, const IndustryFactory& factory);
double PerMinute(double productionTime);

// ---- what is counted: the guild's size, the heroes' highest level
// Without any buff. The first of the two that has a buff tells which is meant.
double GetOriginalValue(const LevelInfo& first, const LevelInfo& second);
double BuffedValue(double original, const LevelInfo& info);

// ---- the highest level that a building of this level lets the worker reach
int32_t WorkerLevelCap(const player::Worker& worker, int32_t buildingLevel);
const player::Worker* WorkerOf(const ITownBuilding& building);  // the building's first worker, or null

// ---- dungeons
// The first room that a buff of rest names. Null when there is none; if it names none, the log says so.
const dungeons::DungeonRoom* RoomOf(const BuffTemplate& buff, bool quietly = false);
std::string ReagentOf(const BuffTemplate& buff);
// The amount of the buff as a text. The flat part of a reagent's buff is shown as percents.
std::string BuffText(const BuildingLevelInformationWrapper& info);
// How many different buffs for reagents, or for groups of rooms, the building's levels have reached so far.
int32_t CountBonusesSoFar(const ITownBuilding& building, ModFunction function);

}  // namespace town_gui
