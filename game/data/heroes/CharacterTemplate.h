#pragma once

#include <string>
#include <vector>

#include "game/data/MilestoneData.h"
#include "game/data/PriceContainer.h"
#include "game/data/Stats.h"
#include "game/data/heroes/PatternName.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// A level of a hero or champion. Of MilestoneData's members, it uses only `goal` and `reqs`.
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
    OrderedMap<std::string, int32_t> stars;  // how many stars are shown for each stat
    FIELDS(description, icon, class_icon, title, is_hidden, portrait_colors, preview_items,
           preview_animation_key, stars)
  };

  std::string ident, type, class_;
  OrderedMap<int32_t, CharacterLevel> levels;
  std::vector<std::vector<PriceContainer>> price;  // for the first hero of the class, the second, …
  std::vector<PriceContainer> hard_price;
  Stats main_stat = Stats::none;
  ClientData client;
  FIELDS(ident, type, class_, levels, price, hard_price, main_stat, client)

  // These functions return null if the data has no such level, or no price at all.
  const CharacterLevel* GetByLevel(int32_t level) const { return levels.Find(level); }
  const PriceContainer* firstPrice() const { return GetPriceContainer(0); }
  const PriceContainer* firstHardPrice() const { return FirstPrice(hard_price); }
  // The price for a player who already has `index` heroes of this class, or the last price in the list.
  const PriceContainer* GetPriceContainer(int32_t index) const;

  void AfterRead() { PrepareLevels(levels); }
};

// A hero's slot for one piece of gear.
struct GearContianer {
  Filters filter;
  FIELDS(filter)
};

// A class of heroes. The player can hire several heroes of the same class.
struct HeroClassTemplate : CharacterTemplate {
  std::string archtype;
  std::vector<GearContianer> gear;
  std::vector<Requirement> reqs;
  FIELDS_AFTER(CharacterTemplate, archtype, gear, reqs)

  bool isHidden() const { return client.is_hidden != 0; }
};

// A unique character, who wears no gear but can reach higher ranks.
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
