#pragma once

#include <set>
#include <vector>

#include "gui/heroes/roster/CharacterCarouselWrapper.h"

namespace heroes_gui {

// Sorts the list of the player's characters. New heroes, and champions who can be hired, come first. The
// other characters are grouped by their state: ready, back from a dungeon, resting, in a dungeon, not hired.
// In each group, the characters who can get a perk or a higher rank come first.
struct CharactersSortingHelper {
  using Cells = std::vector<CharacterCarouselWrapper>;

  static void SortHeroes(Cells& cells, const std::set<uint32_t>& newHeroes);
  // Puts the heroes whom the tutorial needs before all others, and changes nothing else in the order.
  static void SortHeroesForTutorial(Cells& cells);
  static void SortChampions(Cells& cells);
};

}  // namespace heroes_gui
