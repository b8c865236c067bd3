/*
 * Declares the statistics of a battle as one event type, in which the reason text tells the events
 * apart. The inline methods only choose a reason and pass the rest on to SendHero or SendEnemy.
 * The private fields carry the id, the preset and the counts from one call to the next.
 */
#pragma once

#include <string>

#include "core/statistics/StatHelper.h"
#include "game/towndefence/SiegeForward.h"

namespace towndefence {

struct SiegeCharacter;
struct TownDefenceMetaDataWrapper;

// Sends statistics about a battle to the publisher. Example: SiegeStats().SendLoadBattle(state).
class TownDefenceFlow final : public BaseStatFlow {
 public:
  using State = const GameState&;
  using Tower = const TownDefenceTower&;
  using Hero = const SiegeCharacter&;

  TavrekStatEvent statType() const override { return TavrekStatEvent::town_defence_battle_flow; }

  // Call this at the start of each battle, before an event is sent, since it sets the id and the
  // preset that the events carry.
  void Initialize(const TownDefenceMetaDataWrapper& siege);
  void SendLoadBattle(State state) const;
  // Not const, because it stores the numbers of buildings and defenders for SendFinishBattle.
  void SendLaunchBattle(State state);
  void SendFinishBattle(State state) const;
  void SendSupplySpend(int32_t supplyCount, Tower tower, State state) const;
  void SendBuildingDestroyed(Tower tower, State state) const;
  void SendAddHeroToTower(Hero hero, State state, Tower tower) const {
    SendHero("garrison_in", hero, state, tower);
  }
  void SendHeroEjectedByPlayer(Hero hero, State state, Tower tower) const {
    SendHero("garrison_out", hero, state, tower);
  }
  void SendHeroEjectedByEnemy(Hero hero, State state, Tower tower) const {
    SendHero("garrison_eject", hero, state, tower);
  }
  // Unlike the other hero events, this one also raises a counter, so call it once per death.
  void SendHeroKilledByEnemy(Hero defender, State state, Tower tower);
  void SendEnemySpawned(std::string_view enemyType, State state) const {
    SendEnemy("enemy_spawned", enemyType, state);
  }
  void SendEnemyKilled(std::string_view enemyType, State state) const {
    SendEnemy("enemy_destroyed", enemyType, state);
  }

 private:
  BrambleStatEventWrapper PrepareEventWrapper(std::string_view reason, State state) const;
  void SendHero(std::string_view reason, Hero hero, State state, Tower tower) const;
  void SendEnemy(std::string_view reason, std::string_view enemyType, State state) const;

  uint32_t _battleId = 0, _startBuildingCount = 0, _startDefendersCount = 0, _characterKilled = 0;
  std::string _preset;
};

inline TownDefenceFlow& SiegeStats() { return StatHelper::GetCustomFlow<TownDefenceFlow>(); }

}  // namespace towndefence
