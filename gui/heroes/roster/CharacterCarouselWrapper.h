#pragma once

#include <string>

#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"
#include "libs/base/Enums.h"

namespace heroes_gui {

// What a cell in the list of the player's characters shows: a character in a certain state, or a button.
// Values that begin with `Character` are for heroes. `Walk`: the character is in a dungeon. `CompletedState`:
// he is back from it. `InRun`: he is in the run game (see game/rungame).
ENUM(CharacterViewState, int32_t, CharacterNormal = 0, CharacterSleep, CharacterCompletedState, CharacterWalk,
     RepairAll, AddSlotCharacter, BuyCharacter, WorkerNormal, ChampionNormal, ChampionSleep,
     ChampionCompletedState, ChampionWalk, ChampionLock, CharacterInRun)

// Whether the player has enough tokens to hire the champion, or to raise the rank of a hired champion.
ENUM(ChampionAdditionalState, int32_t, None = 0, ChampionCanUnlock, ChampionCanUpgrade)

// The contents of one cell in the list of the player's characters.
struct CharacterCarouselWrapper {
  CharacterViewState State = CharacterViewState::CharacterNormal;
  CharacterPtr character;  // for the cells of heroes and champions
  ChampionAdditionalState additionalState = ChampionAdditionalState::None;
  std::string WorkerIdent;
  // Only for the cell that heals all characters: the price in gems, and the consumable with which the player
  // can pay instead. If there is no such consumable, `PossibleItemIdent` is empty.
  int64_t HardPrice = 0;
  std::string PossibleItemIdent;

  bool operator==(const CharacterCarouselWrapper&) const = default;
};

}  // namespace heroes_gui
