#pragma once

#include <string>

#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"
#include "libs/base/Enums.h"

namespace heroes_gui {

// A cell in the list of characters: a character's state, or a button. Names with `Character` are for heroes.
// `Walk`: the character is in a dungeon. `CompletedState`: he is back from it. `InRun`: he is in the run game
// (see game/rungame).
ENUM(CharacterViewState, int32_t, CharacterNormal = 0, CharacterSleep, CharacterCompletedState, CharacterWalk,
     RepairAll, AddSlotCharacter, BuyCharacter, WorkerNormal, ChampionNormal, ChampionSleep,
     ChampionCompletedState, ChampionWalk, ChampionLock, CharacterInRun)

// Whether the player has enough tokens to hire the champion, or to raise his rank.
ENUM(ChampionAdditionalState, int32_t, None = 0, ChampionCanUnlock, ChampionCanUpgrade)

// One cell in the list of characters.
struct CharacterCarouselWrapper {
  CharacterViewState State = CharacterViewState::CharacterNormal;
  CharacterPtr character;  // for the cells of heroes and champions
  ChampionAdditionalState additionalState = ChampionAdditionalState::None;
  std::string WorkerIdent;
  // The price for healing all characters: gems, or this consumable if it isn't empty.
  int64_t HardPrice = 0;
  std::string PossibleItemIdent;

  bool operator==(const CharacterCarouselWrapper&) const = default;
};

}  // namespace heroes_gui
