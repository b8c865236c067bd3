#pragma once

#include <optional>
#include <string>

#include "game/data/items/ClientData.h"

namespace rungame {

// The values with which a hero or an enemy enters a battle. Times are in seconds.
struct RunGameUnitStats {
  float speed = 0, previewSpeed = 0;  // during the battle, and on the way to it
  std::optional<ClientData> visibleWeapon;
  uint32_t characterId = 0;  // a hero's uid
  float attackDamage = 0, hp = 0;
  float attackTime = 0;  // from one hit to the next
  std::optional<float> firstAttackCooldown;
  float attackRange = 0;
  float attackExecuteTime = 0;  // in a visible run: from the start of the attack animation to the hit
  float critChance = 0;         // the chance of double damage; 0.25: one hit in four
  std::string hitEffectName, attackEffectName;
  float power = 0;
};

}  // namespace rungame
