#pragma once

#include <optional>
#include <string>

#include "game/data/items/ClientData.h"

namespace rungame {

// The numbers that a unit enters a battle with. Times are seconds, speeds units a second.
struct RunGameUnitStats {
  float speed = 0, previewSpeed = 0;  // in the battle, and on the way to its place
  std::optional<ClientData> visibleWeapon;
  uint32_t characterId = 0;  // a hero's uid
  float attackDamage = 0, hp = 0;
  float attackTime = 0;  // from hit to hit
  std::optional<float> firstAttackCooldown;
  float attackRange = 0;
  float attackExecuteTime = 0;  // from the swing to the hit, in a visible run
  float critChance = 0;         // the chance of a double hit
  std::string hitEffectName, attackEffectName;
  float power = 0;
};

}  // namespace rungame
