#pragma once

#include <optional>
#include <string>

#include "libs/base/Ref.h"

namespace data {
struct AbilityTemplate;
}
namespace heroes {
class Character;
}

namespace rungame {

class RunGameUnitEntity;
struct RunGameTileDataBase;

// Converts heroes' stats into values for the run's battles. If a hero, class or ability is missing, the
// functions log an error and return 0 or nothing.
struct RunGameHelpers {
  // ---- stats, rounded to whole numbers except for the chance of a critical hit (0.25: one hit in four)
  static float GetCharacterAttackPower(float mainStat);
  static float GetCharacterHp(float stamina);
  static float GetCharacterCritChance(float luck);
  // The damage per second, with critical hits, times the hit points.
  static float GetEntityPower(float attackDamage, float attackTime, float hp, float critChance);
  static uint32_t GetCharacterPower(const heroes::Character& hero);  // without the buffs of a battle
  static uint32_t GetUnitPower(const RunGameUnitEntity& unit);       // with the buffs of a battle

  // ---- a hero's ability, and the name of the timer of its cooldown
  static const AbilityTemplate* GetAbility(uint32_t uid);
  static std::optional<std::string> CreateAbilityCooldownTimerIdent(uint32_t uid);
  static std::string CreateAbilityCooldownTimerIdent(uint32_t uid, std::string_view abilityIdent);

  // ---- the road's tiles in a biome; a biome without tiles gets the desert's
  static Ref<RunGameTileDataBase> GetBiomData(std::string_view newBiom);
  static bool CanChaneBiom(std::string_view newBiom);
};

}  // namespace rungame
