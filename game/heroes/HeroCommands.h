#pragma once

#include <memory>

#include "core/commands/Command.h"
#include "game/data/CharacterType.h"
#include "game/heroes/CharacterState.h"

namespace heroes {

class Character;

// Opens the window about a character's new level. `preview` is a copy of him with his old level.
struct ShowCharacterLevelUpCommand : Command<"gui.trigger.character_level_up"> {
  std::shared_ptr<Character> preview;
  int32_t levelsGained = 0;
};

// Handled only by developer builds.
struct DebugChangeHeroStatusCommand : Command<"debug.hero.change_status"> {
  CharacterState state = CharacterState::Ready;
  int32_t durationTime = 0;
  uint32_t characterId = 0;
  CharacterType characterType = CharacterType::hero;
};

}  // namespace heroes
