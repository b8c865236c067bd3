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

// What hero classes and champions have in common.
struct CharacterTemplate : LibraryEntry {
  struct ClientData {
    std::string description, icon, class_icon, title;
    int32_t is_hidden = 0;
    PatternName portrait_colors = PatternName::green;
    std::vector<std::string> preview_items;  // worn while on offer
    std::string preview_animation_key;
    OrderedMap<std::string, int32_t> stars;  // by the name of a stat
    FIELDS(description, icon, class_icon, title, is_hidden, portrait_colors, preview_items,
           preview_animation_key, stars)
  };

  std::string ident, type, class_;
  OrderedMap<int32_t, CharacterLevel> levels;
  std::vector<std::vector<PriceContainer>> price;  // for the first, second, … hero hired
  std::vector<PriceContainer> hard_price;
  Stats main_stat = Stats::none;
  ClientData client;
  FIELDS(ident, type, class_, levels, price, hard_price, main_stat, client)

  // Null when there is no such level or price.
  const CharacterLevel* GetByLevel(int32_t level) const { return levels.Find(level); }
  const PriceContainer* firstPrice() const { return GetPriceContainer(0); }
  const PriceContainer* firstHardPrice() const { return FirstPrice(hard_price); }
  // An index outside the list counts as the nearest one inside.
  const PriceContainer* GetPriceContainer(int32_t index) const;

  void AfterRead() { PrepareLevels(levels); }
};

// One of a hero's places for gear.
struct GearContianer {
  Filters filter;
  FIELDS(filter)
};

// A kind of hero, of which the player may hire several.
struct HeroClassTemplate : CharacterTemplate {
  std::string archtype;
  std::vector<GearContianer> gear;
  std::vector<Requirement> reqs;
  FIELDS_AFTER(CharacterTemplate, archtype, gear, reqs)

  bool isHidden() const { return client.is_hidden != 0; }
};

// A character who exists once, wears no gear and rises in rank.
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
