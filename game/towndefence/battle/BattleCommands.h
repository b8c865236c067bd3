#pragma once

#include <memory>

#include "core/commands/Command.h"
#include "game/data/town/TownDefenceEnums.h"
#include "game/towndefence/SiegeForward.h"
#include "libs/base/Ref.h"

namespace towndefence {

// The commands by which a battle informs its screen.

struct TowerDefencePrepareCommand : Command<"view.bind.town_def_prepare"> {
  Ref<const GameState> gameState;
};
struct TowerDefenceStartCommand : Command<"view.bind.town_def_start"> {};
struct TowerDefenceEndedCommand : Command<"view.bind.town_def_ended"> {
  bool playerIsVictorious = false;
};

struct BindTowerCommand : Command<"view.bind.town_def_tower"> {
  Ref<TownDefenceTower> tower;
};
// A wave of enemies will arrive soon.
struct BindTownDefenceWaveCommand : Command<"view.bind.town_def_wave"> {
  Ref<TownDefenceWave> wave;
};
struct BindTownDefenceHordeCommand : Command<"view.bind.town_def_horde"> {
  Ref<TownDefenceHorde> horde;
};

// The player has moved supplies into a tower. `supply` is what he has left.
struct RKSupplyChangedCommand : Command<"view.bind.town_def_supply_changed"> {
  int32_t supply = 0, maxSupply = 0;
};
struct RKDefenderCooldownFinishedCommand : Command<"view.bind.town_def_hero_cooldown_fihished"> {
  uint32_t id = 0;
  TownDefenderCharacterType type = TownDefenderCharacterType::hero;
};
struct RKDefenderKilledCommand : Command<"view.bind.town_def_hero_killed"> {
  std::shared_ptr<const TowerDefender> defender;
  Ref<TownDefenceTower> tower;
};
struct RKAbilityDefenderEjectedCommand : Command<"view.bind.town_def_ability_hero_enjected"> {
  std::shared_ptr<const TowerDefender> defender;
  Ref<TownDefenceTower> tower;
};

}  // namespace towndefence
