/*
 * Orders the cells of the character list by giving each a five-part key and sorting on it in
 * ascending order. SortHeroes and SortChampions differ in what they pass to KeyOf, and share
 * SortBy. SortHeroesForTutorial uses no keys but rearranges the order it is given, so it has to
 * run after SortHeroes to have an effect.
 */
#include "gui/heroes/roster/CharactersSortingHelper.h"

#include <algorithm>
#include <array>

#include "game/heroes/Champion.h"

namespace heroes_gui {
namespace {

using Cell = CharacterCarouselWrapper;
using Key = std::array<int64_t, 5>;  // the lowest key comes first

// Returns 2 to 6, which leaves 1 free for the cells that KeyOf puts first. A state without a case
// counts as 2.
int GroupOf(CharacterViewState state) {
  switch (state) {
    using enum CharacterViewState;
    case CharacterCompletedState:
    case ChampionCompletedState:
      return 3;
    case CharacterSleep:
    case ChampionSleep:
      return 4;
    case CharacterWalk:
    case ChampionWalk:
      return 5;
    case ChampionLock:
      return 6;
    default:
      return 2;
  }
}

// Parts are compared from left to right, so a later one matters only on a tie. Level, rank and
// main stat are negated to put higher ones first: level 12 gives -12, which sorts before -9.
Key KeyOf(const Cell& cell, bool isFirst, bool wantsAttention, int32_t rank = 0) {
  const Character& who = *cell.character;
  return {isFirst ? 1 : GroupOf(cell.State), wantsAttention ? 1 : 2, -who.level(), -rank,
          -int64_t(who.GetStatValue(who.mainStat()))};
}

template <class MakeKey>
void SortBy(std::vector<Cell>& cells, MakeKey makeKey) {
  std::vector<std::pair<Key, Cell>> keyed;
  for (Cell& cell : cells) {
    // The key has to be taken before the move below, because makeKey reads the cell's character.
    const Key key = makeKey(cell);
    keyed.emplace_back(key, std::move(cell));
  }
  std::ranges::stable_sort(keyed, {}, &std::pair<Key, Cell>::first);
  for (size_t i = 0; i < cells.size(); ++i) cells[i] = std::move(keyed[i].second);
}

}  // namespace

void CharactersSortingHelper::SortHeroes(Cells& cells, const std::set<uint32_t>& newHeroes) {
  SortBy(cells, [&](const Cell& cell) {
    return KeyOf(cell, newHeroes.contains(cell.character->uid()),
                 std::ranges::any_of(cell.character->perks(), &PerkSlot::isEmpty));
  });
}

void CharactersSortingHelper::SortHeroesForTutorial(Cells& cells) {
  std::ranges::stable_partition(
      cells, [](const Cell& cell) { return cell.character->class_() == "support_class_1"; });
}

void CharactersSortingHelper::SortChampions(Cells& cells) {
  using enum ChampionAdditionalState;
  // Every cell must hold a Champion, as the cast isn't checked at run time.
  SortBy(cells, [](const Cell& cell) {
    return KeyOf(cell, cell.additionalState == ChampionCanUnlock, cell.additionalState == ChampionCanUpgrade,
                 static_cast<const Champion&>(*cell.character).rank());
  });
}

}  // namespace heroes_gui
