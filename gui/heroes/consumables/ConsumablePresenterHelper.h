#pragma once

#include <vector>

#include "game/data/items/MiscItemTemplate.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"

namespace heroes_gui {

// On whom a consumable can be used. Champions come first.
struct ConsumablePresenterHelper {
  using Characters = std::vector<CharacterPtr>;

  // For another type it is empty, and an error in the log.
  static Characters GetCharacterListForUseConsumable(ConsumableType type);
  // Those who can learn before those who can't, and then the one who is nearest to his next level.
  static Characters GetCharactersForGainExp();
  // The one with the longest rest first.
  static Characters GetCharactersForHeal();
};

}  // namespace heroes_gui
