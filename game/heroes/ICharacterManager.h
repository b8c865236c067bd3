#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "core/events/TavrekEventWrapper.h"
#include "game/heroes/Character.h"

namespace heroes {

// The player's heroes and champions. A sync replaces them.
class ICharacterManager {
 public:
  virtual ~ICharacterManager() = default;

  // After a sync with all of them, and with each new one.
  TavrekEventWrapper<const std::vector<std::shared_ptr<Character>>&> onHeroesUnlocked, onChampionsUnlocked;
  TavrekEventWrapper<const std::shared_ptr<Character>&> onHeroLevelChanged, onChampionLevelChanged;

  // Null, and an error in the log, when there is none.
  virtual std::shared_ptr<Character> GetCharacter(uint32_t uid, CharacterType type) const = 0;

  // They tell no server. False when nobody was resting.
  virtual bool SkipRestForSingleCharacterUnpaid(Character& character) = 0;
  virtual bool SkipRestForAllCharactersUnpaid() = 0;

  // Heroes of at least this level; champions don't count.
  virtual int32_t GetCharacterCountWithLevel(int32_t level) const = 0;

  // For their level goals.
  virtual void AddExperience(uint32_t uid, CharacterType type, int32_t exp, bool ignoreBuff) = 0;
  virtual void LevelUp(uint32_t uid, CharacterType type, int32_t level) = 0;

  // Rewards.
  virtual void AddRankUpExp(std::string_view championIdent, int32_t rankExp) = 0;
  virtual void AddExtraSlots(int32_t count) = 0;
};

}  // namespace heroes
