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
  // Lists the champions, then the heroes. In both groups, the characters who can gain experience come first.
  // Among them, those who need the least experience for the next level come first.
  static Characters GetCharactersForGainExp();
  // Lists the resting champions, then the resting heroes. In both groups, the character who must rest longest
  // comes first.
  static Characters GetCharactersForHeal();
};

}  // namespace heroes_gui
