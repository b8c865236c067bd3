/*
 * Builds the three kinds of tower defender from a hero, a supply count or the tower's own values,
 * and lets them absorb damage. Fields that a factory leaves out keep the defaults of the header,
 * so supplies have no shot damage and only heroes can get an ability.
 */
#include "game/towndefence/battle/TowerDefender.h"

#include <algorithm>

#include "game/data/town/TownDefenceTemplate.h"

namespace towndefence {

// `hero.template_` must not be null here.
DefenderPtr TowerDefender::CreateFromHero(const TowerHero& hero) {
  const DefenderTypeTemplate& type = *hero.template_;
  auto defender = std::make_shared<TowerDefender>();
  // Copies just the SiegeCharacter part; the cooldown fields stay behind with the reserve.
  static_cast<SiegeCharacter&>(*defender) = hero;
  defender->source = SourceType::Hero;
  defender->damage_per_strength = type.attack_damage_per_strength;
  defender->attack_speed = type.attack_speed;
  defender->attack_radius = type.attack_radius;
  defender->shotVisualEffect = type.shot_effect_template;
  // Must come last: ability constructors read the id, initial strength and attack radius set
  // above.
  if (type.ability)
    defender->townDefenceTowerAbility = TownDefenceAbilityFactory::CreateFrom(*type.ability, *defender);
  return defender;
}

DefenderPtr TowerDefender::CreateFromSupplies(float count) {
  auto defender = std::make_shared<TowerDefender>();
  defender->strength = count;
  return defender;
}

DefenderPtr TowerDefender::CreateFromTower(float hp, float damagePerStrength, float attackRadius,
                                           float attackSpeed) {
  auto defender = std::make_shared<TowerDefender>();
  defender->source = SourceType::Tower;
  defender->strength = hp;
  defender->damage_per_strength = damagePerStrength;
  defender->attack_radius = attackRadius;
  defender->attack_speed = attackSpeed;
  defender->shotVisualEffect = "td_shot_effect";
  return defender;
}

// With strength 20, a hit of 30 returns 20 and leaves strength at -10, so test for defeat with `<=
// 0`. The caller passes on the other 10.
float TowerDefender::TakeDamage(float damage) {
  float absorbed = std::min(damage, strength);
  strength -= damage;
  return absorbed;
}

}  // namespace towndefence
