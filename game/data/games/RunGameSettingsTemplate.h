#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/FloatContainer.h"
#include "game/data/items/ClientData.h"

namespace data {

ENUM(AbilityType, int32_t, increase_self_damage = 0, taunt, massive_attack, stun, heal, buff_crit_chancne,
     debuff_target_resist, onetime_super_attack, stun_all)

// An ability of a class of heroes in battle. The player can use it again after `cooldown` seconds.
struct AbilityTemplate {
  // Each type of ability uses only some of these: a stun has no power, healing has no duration.
  struct AbilityData {
    float duration = 0;
    int32_t power = 0;
    FIELDS(duration, power)
  };

  std::string ident;
  float cooldown = 0;
  AbilityType type = AbilityType::increase_self_damage;
  std::string animation_trigger;
  float execute_time = 0;  // the time from the ability's start to its effect
  std::optional<AbilityData> data;
  std::string cast_effect, execute_effect, hit_effect;
  FIELDS(ident, cooldown, type, animation_trigger, execute_time, data, cast_effect, execute_effect,
         hit_effect)
};

// How a class of heroes fights.
struct RunGameUnitTemplate {
  std::optional<ClientData> visible_weapon;
  float attack_time = 0;  // the time from one attack to the next
  std::optional<float> first_attack_cooldown;
  float attack_range = 0;
  float attack_execute_time = 0;  // the time from the start of an attack to its hit
  std::string ability, attack_effect, hit_effect;
  FIELDS(visible_weapon, attack_time, first_attack_cooldown, attack_range, attack_execute_time, ability,
         attack_effect, hit_effect)
};

struct RunGameEnemyTemplate : RunGameUnitTemplate {
  std::string template_;
  FloatContainer dmg_coef;
  float crit_chance = 0;
  std::vector<std::string> inventory;
  FIELDS_AFTER(RunGameUnitTemplate, Also("prefab", template_), dmg_coef, crit_chance, inventory)
};

// The rules of the run game, in which a party fights its way along a road.
struct RunGameSettingsTemplate {
  // Coefficients for calculating damage, hit points and the probability of critical hits from a hero's stats.
  struct HeroCoefficients {
    float dmg_mux = 0, dmg_pwr = 0, dmg_base = 0;
    float hp_mux = 0, hp_pwr = 0, hp_base = 0;
    float crit_base = 0, crit_delimitor = 0, crit_pwr = 0, crit_growth = 0;
    FIELDS(dmg_mux, dmg_pwr, dmg_base, hp_mux, hp_pwr, hp_base, crit_base, crit_delimitor, crit_pwr,
           crit_growth)
  };

  struct Settings {
    struct Client {
      struct UnitPosition {
        float x = 0, z = 0;
        FIELDS(x, z)
      };

      float speed = 0, fast_mode_speed = 0;
      float battle_prepare_distance = 0, battle_start_distance = 0;
      float battle_unit_speed = 0, preview_unit_speed = 0, fast_battle_preview_unit_speed = 0;
      std::vector<UnitPosition> enemy_positions, hero_positions;
      FIELDS(speed, fast_mode_speed, battle_prepare_distance, battle_start_distance, battle_unit_speed,
             preview_unit_speed, fast_battle_preview_unit_speed, enemy_positions, hero_positions)
    };

    Client client;
    HeroCoefficients hero;
    float fast_travel_ability_mod = 0;
    FIELDS(client, hero, fast_travel_ability_mod)
  };

  Settings settings;
  OrderedMap<std::string, RunGameEnemyTemplate> enemies;
  OrderedMap<std::string, RunGameUnitTemplate> classes;
  OrderedMap<std::string, AbilityTemplate> abilities;
  FIELDS(settings, enemies, classes, abilities)

  void AfterRead();
};

}  // namespace data
