#pragma once

#include <set>
#include <vector>

#include "gui/heroes/roster/CharacterCarouselWrapper.h"

namespace heroes_gui {

// Sorts the list of characters: new heroes and champions who can be hired, then the others by state: ready,
// back from a dungeon, resting, in a dungeon, not hired. Within a state, those who can get a perk or rank
// come first.
struct CharactersSortingHelper {
  using Cells = std::vector<CharacterCarouselWrapper>;

  static void SortHeroes(Cells& cells, const std::set<uint32_t>& newHeroes);
  // Puts the heroes whom the tutorial needs before all others, and changes nothing else in the order.
  static void SortHeroesForTutorial(Cells& cells);
  static void SortChampions(Cells& cells);
};

}  // namespace heroes_gui
