#pragma once

#include <vector>

#include "game/data/items/MiscItemTemplate.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"

namespace heroes_gui {

// Lists the characters on whom a consumable can be used: first the champions, then the heroes.
struct ConsumablePresenterHelper {
  using Characters = std::vector<CharacterPtr>;

  // If consumables of this type aren't used on characters, an error is logged and the result is empty.
  static Characters GetCharacterListForUseConsumable(ConsumableType type);
  // Champions come before heroes. In both groups, those who can gain experience come first, and among them
  // those nearest to the next level.
  static Characters GetCharactersForGainExp();
  // Resting champions, then resting heroes, each with the longest rest first.
  static Characters GetCharactersForHeal();
};

}  // namespace heroes_gui
