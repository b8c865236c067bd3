#pragma once

#include <string>
#include <vector>

#include "game/data/MilestoneData.h"
#include "game/data/PriceContainer.h"
#include "game/data/Stats.h"
#include "game/data/heroes/PatternName.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// A level of a hero or champion. It has no actions, updates or rewards.
struct CharacterLevel : MilestoneData {
  OrderedMap<Stats, int32_t> stats;
  int32_t tier = 0;
  int32_t perks_count = 0;
  FIELDS(goal, stats, tier, reqs, perks_count)
};

// The common data of hero classes and champions.
struct CharacterTemplate : LibraryEntry {
  struct ClientData {
    std::string description, icon, class_icon, title;
    int32_t is_hidden = 0;
    PatternName portrait_colors = PatternName::green;
    std::vector<std::string> preview_items;  // what the character wears in previews before he is hired
    std::string preview_animation_key;
    OrderedMap<std::string, int32_t> stars;  // by the name of a stat
    FIELDS(description, icon, class_icon, title, is_hidden, portrait_colors, preview_items,
           preview_animation_key, stars)
  };

  std::string ident, type, class_;
  OrderedMap<int32_t, CharacterLevel> levels;
  std::vector<std::vector<PriceContainer>> price;  // for hiring the first hero, the second, …
  std::vector<PriceContainer> hard_price;
  Stats main_stat = Stats::none;
  ClientData client;
  FIELDS(ident, type, class_, levels, price, hard_price, main_stat, client)

  // These return null if there is no such level or price.
  const CharacterLevel* GetByLevel(int32_t level) const { return levels.Find(level); }
  const PriceContainer* firstPrice() const { return GetPriceContainer(0); }
  const PriceContainer* firstHardPrice() const { return FirstPrice(hard_price); }
  // An index outside the list is replaced by the nearest valid one.
  const PriceContainer* GetPriceContainer(int32_t index) const;

  void AfterRead() { PrepareLevels(levels); }
};

// A hero's slot for gear.
struct GearContianer {
  Filters filter;
  FIELDS(filter)
};

// A class of heroes. The player can hire several of the same class.
struct HeroClassTemplate : CharacterTemplate {
  std::string archtype;
  std::vector<GearContianer> gear;
  std::vector<Requirement> reqs;
  FIELDS_AFTER(CharacterTemplate, archtype, gear, reqs)

  bool isHidden() const { return client.is_hidden != 0; }
};

// A unique character, who wears no gear and rises in rank.
struct ChampionTemplate : CharacterTemplate {
  OrderedMap<int32_t, MilestoneData> ranks;
  std::string default_skin, skeleton;
  FIELDS_AFTER(CharacterTemplate, ranks, default_skin, skeleton)

  void AfterRead() {
    PrepareLevels(levels);
    PrepareLevels(ranks);
  }
};

}  // namespace data
