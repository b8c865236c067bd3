#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "libs/base/Records.h"

// Data about the game for error reports and statistics. The services that have this data implement these
// interfaces. If a service doesn't exist yet, its data is left out.

namespace core {

class IStatSettings {
 public:
  virtual std::string statProjectName() const = 0;  // may change with a login
  virtual bool useProdStatAndRovlogs() const = 0;
  virtual std::string clientVersion() const = 0;
  virtual std::string clientVersionCode() const = 0;

 protected:
  ~IStatSettings() = default;
};

class IStatAccount {
 public:
  virtual std::string stringUserId() const = 0;  // empty before the login
  virtual uint32_t sessionId() const = 0;

 protected:
  ~IStatAccount() = default;
};

class IStatPlayer {
 public:
  virtual int32_t level() const = 0;
  virtual int32_t prestige() const = 0;

 protected:
  ~IStatPlayer() = default;
};

class IStatResources {
 public:
  virtual int64_t soft() const = 0;
  virtual int64_t hard() const = 0;
  virtual int64_t energy() const = 0;
  virtual int64_t energyLimit() const = 0;

 protected:
  ~IStatResources() = default;
};

class IStatBlueprints {
 public:
  virtual std::vector<int32_t> unlockedTiers() const = 0;  // the tier of each unlocked blueprint

 protected:
  ~IStatBlueprints() = default;
};

// Statistics of the player's heroes and champions. Each member is sent under its own name.
struct HeroStatistics {
  int64_t hero_slots = 0, hero_hired = 0;
  int64_t all_hero_main_stat_total = 0, all_hero_main_stat_median = 0, all_hero_main_stat_max = 0;
  int64_t all_hero_luck_median = 0, all_hero_luck_max = 0, all_hero_stamina_median = 0,
          all_hero_stamina_max = 0;
  int64_t all_hero_level_median = 0, all_hero_gear_tier_median = 0;
  int64_t all_hero_gear_count_empty = 0, all_hero_gear_count_common = 0, all_hero_gear_count_uncommon = 0;
  int64_t all_hero_gear_count_rare = 0, all_hero_gear_count_epic = 0, all_hero_gear_count_legendary = 0;
  int64_t champions_opened = 0;
  int64_t all_champion_main_stat_total = 0, all_champion_main_stat_median = 0, all_champion_main_stat_max = 0;
  int64_t all_champion_luck_median = 0, all_champion_luck_max = 0;
  int64_t all_champion_stamina_median = 0, all_champion_stamina_max = 0;
  int64_t all_champion_rank_max = 0, all_champion_rank_median = 0;
  int64_t all_champion_level_max = 0, all_champion_level_median = 0;
  FIELDS(hero_slots, hero_hired, all_hero_main_stat_total, all_hero_main_stat_median, all_hero_main_stat_max,
         all_hero_luck_median, all_hero_luck_max, all_hero_stamina_median, all_hero_stamina_max,
         all_hero_level_median, all_hero_gear_tier_median, all_hero_gear_count_empty,
         all_hero_gear_count_common, all_hero_gear_count_uncommon, all_hero_gear_count_rare,
         all_hero_gear_count_epic, all_hero_gear_count_legendary, champions_opened,
         all_champion_main_stat_total, all_champion_main_stat_median, all_champion_main_stat_max,
         all_champion_luck_median, all_champion_luck_max, all_champion_stamina_median,
         all_champion_stamina_max, all_champion_rank_max, all_champion_rank_median, all_champion_level_max,
         all_champion_level_median)
};
class IStatHeroes {
 public:
  virtual HeroStatistics Refresh() = 0;

 protected:
  ~IStatHeroes() = default;
};

// Data from the SDKs for advertising and attribution. Empty texts mean unknown.
class IStatAdapters {
 public:
  virtual std::string GetAdvertiserId() const = 0;
  virtual std::string adJustId() const = 0;

 protected:
  ~IStatAdapters() = default;
};

}  // namespace core
