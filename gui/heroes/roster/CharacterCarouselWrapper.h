#pragma once

#include <string>

#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"
#include "libs/base/Enums.h"

namespace heroes_gui {

// The kind of a cell in the roster, and the state of its character. The values `Character…` are for heroes.
ENUM(CharacterViewState, int32_t, CharacterNormal = 0, CharacterSleep, CharacterCompletedState, CharacterWalk,
     RepairAll, AddSlotCharacter, BuyCharacter, WorkerNormal, ChampionNormal, ChampionSleep,
     ChampionCompletedState, ChampionWalk, ChampionLock, CharacterInRun)

// Whether the champion has enough tokens for his first rank, or for a further one.
ENUM(ChampionAdditionalState, int32_t, None = 0, ChampionCanUnlock, ChampionCanUpgrade)

// One cell of the roster.
struct CharacterCarouselWrapper {
  CharacterViewState State = CharacterViewState::CharacterNormal;
  CharacterPtr character;  // for the cells of heroes and champions
  ChampionAdditionalState additionalState = ChampionAdditionalState::None;
  std::string WorkerIdent;
  int64_t HardPrice = 0;  // the price of healing all: these gems, or the consumable below
  std::string PossibleItemIdent;

  bool operator==(const CharacterCarouselWrapper&) const = default;
};

}  // namespace heroes_gui
