#pragma once

#include <set>
#include <vector>

#include "gui/heroes/roster/CharacterCarouselWrapper.h"

namespace heroes_gui {

// The order of the roster: who wants attention, who is ready, who is back, who rests, who is away; among
// equals the strongest first.
struct CharactersSortingHelper {
  using Cells = std::vector<CharacterCarouselWrapper>;

  static void SortHeroes(Cells& cells, const std::set<uint32_t>& newHeroes);
  // While the tutorial runs, its class comes first and the others stay as they are.
  static void SortHeroesForTutorial(Cells& cells);
  static void SortChampions(Cells& cells);
};

}  // namespace heroes_gui
