#pragma once

#include <set>
#include <vector>

#include "gui/heroes/roster/CharacterCarouselWrapper.h"

namespace heroes_gui {

// The order of the roster: first new heroes, or champions who can be hired; then characters who are ready,
// back from a run, resting, and away. Within each group, those who can get a perk or a rank come first, and
// then the highest level.
struct CharactersSortingHelper {
  using Cells = std::vector<CharacterCarouselWrapper>;

  static void SortHeroes(Cells& cells, const std::set<uint32_t>& newHeroes);
  // Moves the class that the tutorial needs to the front. The others keep their order.
  static void SortHeroesForTutorial(Cells& cells);
  static void SortChampions(Cells& cells);
};

}  // namespace heroes_gui
