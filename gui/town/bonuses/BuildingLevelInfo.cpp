/*
 * Looks up the buffs that a building's levels spawn and turns them into numbers and texts for the
 * town's windows. ExtractLevelInfo does the search, and the calculations for factories, guild size
 * and hero levels pass what it finds to LogicCalculator. CountBonusesSoFar goes through the levels
 * itself, upward from 1. Worker caps come from the worker's own level data, not from buffs. The
 * functions keep no state between calls: they fetch templates, player, dungeons and workers
 * through LazyInjection when needed.
 */
#include "gui/town/bonuses/BuildingLevelInfo.h"

#include <set>

#include "core/container/LazyInjection.h"
#include "game/data/FilterValues.h"
#include "game/data/heroes/IBuffLibrary.h"
#include "game/data/player/IndustryFactory.h"
#include "game/dungeons/Dungeon.h"
#include "game/dungeons/DungeonFilters.h"
#include "game/dungeons/DungeonRoom.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/economy/values/LogicCalculator.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/player/workers/IWorkerService.h"
#include "game/player/workers/Worker.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace town_gui {

using economy::LogicCalculator;

namespace {

std::vector<SpawnBuffArgs> BuffsOf(const ITownBuilding& building, int32_t level) {
  const MilestoneData* data = building.GetLevelData(level);
  return data ? SpawnedBuffs(data->actions) : std::vector<SpawnBuffArgs>();
}

const BuffTemplate* TemplateOf(const SpawnBuffArgs& buff) {
  return LazyInjection<IBuffLibrary>()->TryGetValue(buff.ident);
}

}  // namespace

// Walks down from `level` to 1 and stops at the first buff that fits. A building with buffs at
// levels 2 and 5 thus gives the level 2 buff when asked about level 4. A level below 1 gives an
// empty result.
LevelInfo ExtractLevelInfo(const ITownBuilding& building, int32_t level, std::string_view factory) {
  for (; level >= 1; --level)
    for (const SpawnBuffArgs& spawned : BuffsOf(building, level)) {
      const BuffTemplate* buff = TemplateOf(spawned);
      // With a factory name given, a buff without a template is skipped, because its target can't
      // be checked. Without a name, such a buff is still returned, with a null `buffTemplate`.
      if (!factory.empty() &&
          !(buff && buff->target == ModTargetType::factory && FirstOf(buff->filters, "ident") == factory))
        continue;
      // An amount set on the spawned buff wins over the template's. If neither exists, the data is
      // built from an empty list.
      return BuildingLevelInformationWrapper{
          level, buffs::BuffData(spawned.value.value_or(buff ? buff->value : std::vector<int32_t>())), buff};
    }
  return {};
}

// The search is limited to this factory's name, so that a building with two factories doesn't mix
// up their bonuses. With no matching buff, the base time is the result.
double ProductionTimeAt(const ITownBuilding& building, int32_t level, const IndustryFactory& factory) {
  LevelInfo info = ExtractLevelInfo(building, level, factory.name);
  int32_t base = ToInt32(double(factory.base_speed));
  return info ? LogicCalculator::CalculateValue(base, info->buffData) : base;
}

// For example, 7000 ms are 7 s, and 60 / 7 = 8.57 becomes 8.6. The test for a positive time
// prevents a division by zero.
double PerMinute(double productionTime) {
  return productionTime > 0 ? RoundToEven(60 / (productionTime / 1000), 1) : 0;
}

double GetOriginalValue(const LevelInfo& first, const LevelInfo& second) {
  // `second` is consulted if `first` is empty or its buff has no template.
  ModFunction function = first && first->buffTemplate ? first->function()
                         : second                     ? second->function()
                                                      : ModFunction::none;
  const player::PlayerModel& player = LazyInjection<player::IPlayerManager>()->GetPlayer();
  if (function == ModFunction::buff_clan_capacity) return player.minGuildCapacity();
  if (function == ModFunction::buff_player_heroes_max_level) return player.maxCharacterLevel().sourceValue();
  return 0;
}

double BuffedValue(double original, const LevelInfo& info) {
  return info ? LogicCalculator::CalculateValue(original, buffs::BuffDataSum().Add(info->buffData))
              : RoundToEven(original, 1);
}

// Compares the first requirement of each worker level with the building's level and stops at the
// first goal that is too high, so the goals must not fall as levels rise. With goals 1, 1, 2 and 3
// for levels 1 to 4, a building at level 2 gives 3.
int32_t WorkerLevelCap(const player::Worker& worker, int32_t buildingLevel) {
  int32_t cap = 0;
  for (int32_t level = 1; level < worker.levels().count(); ++level) {
    const MilestoneData* data = worker.TryGetLevelData(level);
    // A level without requirements doesn't raise the cap itself, but a later level whose goal is
    // met lifts the cap past it.
    if (!data || data->reqs.empty()) continue;
    if (data->reqs.front().goal > buildingLevel) break;
    cap = level;
  }
  return cap;
}

const player::Worker* WorkerOf(const ITownBuilding& building) {
  return building.workers().empty()
             ? nullptr
             : LazyInjection<player::IWorkerService>()->GetWorker(building.workers().front());
}

const dungeons::DungeonRoom* RoomOf(const BuffTemplate& buff, bool quietly) {
  std::string room = FirstOf(buff.filters, "room"), dungeon = FirstOf(buff.filters, "dungeon");
  if (room.empty() || dungeon.empty()) {
    if (!quietly)
      CustomLog::LogError((room.empty() ? "No rooms found for buff " : "No dungeon found for buff ") +
                          buff.name);
    return nullptr;
  }
  dungeons::DungeonPtr found = LazyInjection<dungeons::IDungeonManager>()->GetDungeon(dungeon);
  return found ? found->FindRoom(room).get() : nullptr;
}

std::string ReagentOf(const BuffTemplate& buff) { return FirstOf(buff.filters, "ident"); }

std::string BuffText(const BuildingLevelInformationWrapper& info) {
  // The scaling is done on a copy, so `info` keeps the real amount. A reagent amount of 0.25
  // becomes 25.
  buffs::BuffData data = info.buffData;
  if (info.function() == ModFunction::buff_dungeon_reagent_modifier)
    data.flatMode = ToInt32(data.flatMode * 100.0);
  return data.ToBuffString();
}

int32_t CountBonusesSoFar(const ITownBuilding& building, ModFunction function) {
  // A set, so that several levels improving the same thing count once.
  std::set<std::string> found;
  for (int32_t level = 1; level <= building.level(); ++level) {
    std::vector<SpawnBuffArgs> spawned = BuffsOf(building, level);
    // Just the first buff of a level is considered here, unlike in ExtractLevelInfo.
    const BuffTemplate* buff = spawned.empty() ? nullptr : TemplateOf(spawned.front());
    if (!buff || buff->func_name != function) continue;
    if (function != ModFunction::buff_dungeon_rest)
      found.insert(buff->filters.Contains("ident") ? buff->name : "");
    else if (const dungeons::DungeonRoom* room = RoomOf(*buff, true))
      found.insert(room->group());
  }
  return int32_t(found.size());
}

}  // namespace town_gui
