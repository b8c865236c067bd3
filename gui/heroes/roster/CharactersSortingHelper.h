#pragma once

#include <set>
#include <vector>

#include "gui/heroes/roster/CharacterCarouselWrapper.h"

namespace heroes_gui {

// The order of the roster: first those who want attention, then those who are ready, back, resting and away;
// among equals the strongest first.
struct CharactersSortingHelper {
  using Cells = std::vector<CharacterCarouselWrapper>;

  static void SortHeroes(Cells& cells, const std::set<uint32_t>& newHeroes);
  // While the tutorial runs, its class of heroes comes first, and the others keep their order.
  static void SortHeroesForTutorial(Cells& cells);
  static void SortChampions(Cells& cells);
};

}  // namespace heroes_gui
