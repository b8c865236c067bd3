#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/data/town/TownDefenceEnums.h"
#include "game/towndefence/SiegeForward.h"
#include "game/towndefence/battle/TownDefenceAbilities.h"
#include "libs/base/Ref.h"

namespace towndefence {

// A defender, in a tower or in the reserve. His strength is also his health.
struct SiegeCharacter {
  uint32_t id = 0;
  TownDefenderCharacterType characterType = TownDefenderCharacterType::garrison;
  std::string ident;
  std::string characterClass;  // only for heroes and champions
  float strength = 0, initialStrength = 0;

  bool Is(uint32_t otherId, TownDefenderCharacterType type) const {
    return id == otherId && characterType == type;
  }
};

// A character who waits in the reserve.
struct TowerHero : SiegeCharacter {
  const DefenderTypeTemplate* template_ = nullptr;
  float cooldownDuration = 0;
  double cooldownEndTime = 0;  // 0 if he needs no rest

  bool IsCoolingDown(double now) const { return cooldownEndTime > now; }
};

// A defender of a tower: its supplies, a character, or the tower itself with its walls and guns.
struct TowerDefender : SiegeCharacter {
  MEMBER_ENUM(SourceType, int32_t, Supply = 0, Hero, Tower)  // in the order in which they are hit

  static std::shared_ptr<TowerDefender> CreateFromHero(const TowerHero& hero);
  static std::shared_ptr<TowerDefender> CreateFromSupplies(float count);
  static std::shared_ptr<TowerDefender> CreateFromTower(float hp, float damagePerStrength, float attackRadius,
                                                        float attackSpeed);

  // Returns the damage that this defender took. The next defender takes the rest.
  float TakeDamage(float damage);

  SourceType source = SourceType::Supply;
  float attack_damage = 0, damage_per_strength = 0;
  float attack_speed = 0;     // seconds between shots
  float attack_cooldown = 0;  // ready to shoot when it is below 0
  float attack_radius = 0;    // from the tower's edge
  Ref<TownDefenceHorde> attack_target;
  std::string shotVisualEffect;
  std::unique_ptr<TownDefenceTowerAbility> townDefenceTowerAbility = TownDefenceAbilityFactory::CreateEmpty();
};

using DefenderPtr = std::shared_ptr<TowerDefender>;
using Defenders = std::vector<DefenderPtr>;

}  // namespace towndefence
