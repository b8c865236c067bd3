/*
 * Builds the roster statistics afresh on each Refresh(): one HeroStatistics object passes through
 * three steps, for heroes, for the gear they wear and for champions, and each step fills its own
 * fields. The steps share no state but that object, and they read the characters from the manager
 * directly. Tally gathers total, maximum and count in one pass, and CharacterTallies runs four of
 * them side by side, so heroes and champions are measured the same way.
 */
#include "game/heroes/roster/CharactersStatHelper.h"

#include "game/heroes/ICharacterManager.h"
#include "game/inventory/goods/InventoryItem.h"

namespace heroes {

namespace {

// Gear slots per hero. AddGear() derives the number of empty slots from it, so it must match what
// a hero can wear.
constexpr int64_t itemSlotsCount = 8;

struct Tally {
  void Add(int32_t value) {
    total += value;
    // The maximum starts at 0, so it stays 0 if there are no values or only negative ones.
    max = std::max<int64_t>(max, value);
    ++count;
  }
  // Integer division drops the fraction: 3, 4 and 4 give 11 / 3 = 3. Without values the result is
  // 0, which avoids a division by zero.
  int64_t mean() const { return count ? total / count : 0; }

  int64_t total = 0, max = 0, count = 0;
};

struct CharacterTallies {
  // Takes a list of heroes or of champions, as both have these getters.
  explicit CharacterTallies(const auto& characters) {
    for (const auto& character : characters) {
      mainStat.Add(character->GetStat(character->mainStat()));
      luck.Add(character->luck());
      stamina.Add(character->stamina());
      level.Add(character->level());
    }
  }

  Tally mainStat, luck, stamina, level;
};

}  // namespace

HeroStatistics CharactersStatHelper::Refresh() {
  HeroStatistics figures;
  AddHeroes(figures);
  AddGear(figures);
  AddChampions(figures);
  return figures;
}

void CharactersStatHelper::AddHeroes(HeroStatistics& figures) const {
  const CharacterTallies heroes(_characters.heroes());
  figures.hero_slots = _characters.heroLimit();
  figures.hero_hired = _characters.heroCount();
  figures.all_hero_main_stat_total = heroes.mainStat.total;
  figures.all_hero_main_stat_median = heroes.mainStat.mean();
  figures.all_hero_main_stat_max = heroes.mainStat.max;
  figures.all_hero_luck_median = heroes.luck.mean();
  figures.all_hero_luck_max = heroes.luck.max;
  figures.all_hero_stamina_median = heroes.stamina.mean();
  figures.all_hero_stamina_max = heroes.stamina.max;
  figures.all_hero_level_median = heroes.level.mean();
}

void CharactersStatHelper::AddGear(HeroStatistics& figures) const {
  Tally tier;
  // Reading a rarity that nobody wears through [] yields 0, so the lines below need no check.
  std::map<Rarity, int64_t> worn;
  for (const HeroPtr& hero : _characters.heroes())
    for (const auto& [slot, item] : hero->inventory()) {
      tier.Add(item->tier());
      ++worn[item->rarity()];
    }
  figures.all_hero_gear_tier_median = tier.mean();
  // The tally has one entry per worn item, so its count is the number of filled slots: 3 heroes
  // with 20 items leave 8 * 3 - 20 = 4 empty.
  figures.all_hero_gear_count_empty = itemSlotsCount * _characters.heroCount() - tier.count;
  figures.all_hero_gear_count_common = worn[Rarity::common];
  figures.all_hero_gear_count_uncommon = worn[Rarity::uncommon];
  figures.all_hero_gear_count_rare = worn[Rarity::rare];
  figures.all_hero_gear_count_epic = worn[Rarity::epic];
  figures.all_hero_gear_count_legendary = worn[Rarity::legendary];
}

void CharactersStatHelper::AddChampions(HeroStatistics& figures) const {
  const CharacterTallies champions(_characters.champions());
  Tally rank;
  for (const ChampionPtr& champion : _characters.champions()) rank.Add(champion->rank());
  figures.champions_opened = rank.count;
  figures.all_champion_main_stat_total = champions.mainStat.total;
  figures.all_champion_main_stat_median = champions.mainStat.mean();
  figures.all_champion_main_stat_max = champions.mainStat.max;
  figures.all_champion_luck_median = champions.luck.mean();
  figures.all_champion_luck_max = champions.luck.max;
  figures.all_champion_stamina_median = champions.stamina.mean();
  figures.all_champion_stamina_max = champions.stamina.max;
  figures.all_champion_rank_max = rank.max;
  figures.all_champion_rank_median = rank.mean();
  figures.all_champion_level_max = champions.level.max;
  figures.all_champion_level_median = champions.level.mean();
}

}  // namespace heroes
