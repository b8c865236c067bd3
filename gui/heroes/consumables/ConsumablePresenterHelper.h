#pragma once

#include <vector>

#include "game/data/items/MiscItemTemplate.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"

namespace heroes_gui {

// Finds the characters on whom a consumable can be used. Champions come before heroes, and each of the two
// groups is sorted as described at the function.
struct ConsumablePresenterHelper {
  using Characters = std::vector<CharacterPtr>;

  // For a type that isn't used on characters, an error is logged and the result is empty.
  static Characters GetCharacterListForUseConsumable(ConsumableType type);
  // Those who can gain experience come first, and among them whoever is nearest to his next level.
  static Characters GetCharactersForGainExp();
  // The character with the longest rest comes first.
  static Characters GetCharactersForHeal();
};

}  // namespace heroes_gui
