/*
 * Holds the rules of sieges as plain data without logic. TownDefenceTemplate is the root, which
 * lists the towers and defenders and maps types of defenders and kinds of hordes to their combat
 * values. A defender's data is split: his own power is in TownDefender, and what he shares with
 * others of his type is in DefenderTypeTemplate. Each struct lists its members in FIELDS, so a new
 * member needs an entry there too.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/FloatContainer.h"
#include "game/data/MilestoneData.h"
#include "game/data/PriceContainer.h"
#include "game/data/library/LibraryEntry.h"
#include "game/data/town/TownDefenceEnums.h"

namespace data {

// What can differ from tower to tower. The attack values are not here, because TownDefenceTemplate
// has one set of them for all towers.
struct TowerTemplate {
  std::string position, building_name;
  float hp = 0, production_speed = 0, max_supplies = 0;
  int32_t hero_limit = 0;
  FIELDS(position, building_name, hp, production_speed, max_supplies, hero_limit)
};

// A character of the town who takes part in sieges.
struct TownDefender {
  std::string ident;
  TownDefenderCharacterType type = TownDefenderCharacterType::hero;
  float base_power = 0, power_per_level = 0;
  int32_t ignore_building_state = 0;  // 1: the defender takes part even if his building is locked
  FIELDS(ident, type, base_power, power_per_level, ignore_building_state)
};

// Serves defenders and hordes alike. `args` holds the numbers by name, so abilities with different
// parameters can share this struct.
struct TownDefenceAbilityTemplate {
  TownDefenceAbilityType type = TownDefenceAbilityType::none;
  OrderedMap<std::string, float> args;
  std::string effect_template;
  OrderedMap<std::string, std::string> animations, sounds;
  FIELDS(type, args, Also("effect_prefab", effect_template), animations, sounds)
};

struct DefenderTypeTemplate {
  float attack_radius = 0, attack_speed = 0, attack_damage_per_strength = 0;
  // nullopt means that this type has no ability.
  std::optional<TownDefenceAbilityTemplate> ability;
  std::string shot_effect_template;
  FIELDS(attack_radius, attack_speed, attack_damage_per_strength, ability,
         Also("shot_effect_prefab", shot_effect_template))
};

// A kind of horde.
struct EnemyTemplate {
  // How many creatures are shown for a horde: `value`, or with `per_hp`, `value` times its hit points.
  struct TavrekCount {
    MEMBER_ENUM(CountType, int32_t, per_hp = 0, constant)

    CountType type = CountType::per_hp;
    // With per_hp and a `value` of 0.1, a horde with 200 hit points is shown as 20 creatures. With
    // constant, a `value` of 5 means 5 creatures, whatever the hit points.
    float value = 0;
    FIELDS(type, value)
  };

  // A kind of horde has no hit points of its own: they are set per wave, in WaveTemplate. Damage
  // is therefore given here as a rate per hit point.
  float attack_speed = 0, attack_damage_per_hp = 0;
  std::string attack_sound;
  TavrekCount count;
  float view_scale = 0, attack_radius = 0;
  // The other numbers of this struct start at 0; this default keeps a horde moving if no speed is
  // set.
  float move_speed = 3.5f;
  std::string attack_animation, move_animation, mesh;
  std::optional<TownDefenceAbilityTemplate> ability;
  int32_t show_hp = 0;
  FIELDS(attack_speed, attack_damage_per_hp, attack_sound, count, view_scale, attack_radius, move_speed,
         attack_animation, move_animation, mesh, ability, show_hp)
};

struct CraftSupplyRewardsTemplate {
  OrderedMap<int32_t, std::vector<Reward>> tiers;
  FIELDS(tiers)
};
struct InvestSupplyRewardsTemplate {
  std::vector<Reward> rewards;
  FIELDS(rewards)
};
// The supplies for investing in the town. `by_craft` is unused: each blueprint has its own `supply_value`.
struct SupplyRewardsTemplate {
  CraftSupplyRewardsTemplate by_craft;
  InvestSupplyRewardsTemplate by_town_invest;
  FIELDS(by_craft, by_town_invest)
};

// Conditions, times and prices of sieges.
struct MetaTemplate {
  std::vector<Requirement> reqs;
  float min_supply_to_start = 0;
  int32_t prepare_duration = 0, cooldown = 0;
  int32_t cap_supply = 0;
  SupplyRewardsTemplate supplies;
  FloatContainer hard_skip_price, soft_skip_price;
  std::vector<PriceContainer> autobattle_price;
  FIELDS(reqs, min_supply_to_start, prepare_duration, cooldown, cap_supply, supplies, hard_skip_price,
         soft_skip_price, autobattle_price)
};

struct DifficultySettings {
  FloatContainer horde_hp_coef, tower_supply_limit_coef, supply_cap_coef;
  FIELDS(horde_hp_coef, tower_supply_limit_coef, supply_cap_coef)
};

// What happens after a siege in which no tower was lost.
struct AllWinnSettings {
  Actions actions;
  FIELDS(actions)
};
struct ResultSettings {
  AllWinnSettings all_win;
  FIELDS(all_win)
};

// The rules of sieges.
struct TownDefenceTemplate {
  std::vector<TowerTemplate> towers;
  std::vector<TownDefender> town_defenders;
  // The key is the kind of horde, which a wave names in its `type`.
  OrderedMap<std::string, EnemyTemplate> enemies;
  // The key matches TownDefender::type, so a type used in `town_defenders` needs an entry here to
  // have combat values.
  OrderedMap<TownDefenderCharacterType, DefenderTypeTemplate> defender_types;
  MetaTemplate meta;
  DifficultySettings difficulty_settings;
  ResultSettings result;
  float tower_attack_radius = 0, tower_attack_speed = 0;
  float tower_attack_damage = 0, tower_attack_damage_per_strength = 0;
  float defence_time = 0, wave_warning_time = 0;
  float production_speed_per_strength = 0;
  float hero_transfer_cooldown = 0;
  float strength_per_hero_power = 0;
  int32_t defence_start_time = 0;
  FIELDS(towers, town_defenders, enemies, defender_types, meta, difficulty_settings, result,
         tower_attack_radius, tower_attack_speed, tower_attack_damage, tower_attack_damage_per_strength,
         defence_time, wave_warning_time, production_speed_per_strength, hero_transfer_cooldown,
         strength_per_hero_power, defence_start_time)
};

}  // namespace data
